/*
 * Gives the drawables below an object a render queue, either fixed or taken from a panel plus an
 * offset. OnStart decides by initRQ; following runs as a coroutine until the panel is gone or,
 * without updateSync, until it has been applied once.
 */
#include "unused/render_queue_modifier.h"

#include "engine/stage/drawable.h"

namespace lordward {

REGISTER_COMPONENT(RenderQueueModifier);

RenderQueueModifier* RenderQueueModifier::AddIfNull(SceneObject* object, int renderqueue) {
    if (object->Get<RenderQueueModifier>()) return nullptr;
    auto* modifier = object->Add<RenderQueueModifier>();
    // initRQ stays false here, so OnStart starts Follow, which ends for want of a panel and leaves
    // this number alone.
    modifier->SetRenderQueue(renderqueue);
    return modifier;
}

RenderQueueModifier* RenderQueueModifier::AddIfNullByPanel(SceneObject* object, Panel* panel) {
    if (object->Get<RenderQueueModifier>()) return nullptr;
    auto* modifier = object->Add<RenderQueueModifier>();
    modifier->panel = panel;
    return modifier;
}

void RenderQueueModifier::OnStart() {
    if (initRQ) {
        SetRenderQueue(renderqueue);
    } else {
        StartRoutine(Follow());
    }
}

void RenderQueueModifier::SetRenderQueue(int queue) {
    renderqueue = queue;
    // Reaches only the drawables that exist now; later ones wait for the next call.
    for (Drawable* drawable : Owner()->GetAllBelow<Drawable>(true)) drawable->queue = queue;
}

Routine RenderQueueModifier::Follow() {
    int last = 0;
    co_await NextFrame();
    while (panel) {
        // 0 until the panel has been drawn.
        if (int first = panel->FirstQueue()) {
            // Writes only on a change: a first queue of 3000 and an offset of 2 give 3002 once,
            // then nothing until the sum differs.
            if (first + offsetPanelDepth != last) SetRenderQueue(last = first + offsetPanelDepth);
            if (!updateSync) co_return;
        }
        co_await NextFrame();
    }
}

}  // namespace lordward
