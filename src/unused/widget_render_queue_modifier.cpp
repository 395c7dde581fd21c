/*
 * Writes queue numbers into the Drawables below an object. The first class does so at every fixed
 * step from its widget's queue plus an offset; the other two remember the last number in
 * renderqueue_ and write only when it differs from the wanted one. Their RefRenderQueue sets that
 * memory back to 0, so that a later step writes again and reaches parts added in the meantime.
 */
#include "unused/widget_render_queue_modifier.h"

#include "engine/stage/drawable.h"

namespace lordward {

REGISTER_COMPONENT(WidgetRenderQueueModifier);
REGISTER_COMPONENT(WidgetRenderQueueModifierChange);
REGISTER_COMPONENT(WidgetRenderQueueModifierScene);

namespace {

// Tells whether there was anything to move.
bool MoveAllTo(const SceneObject* object, int queue) {
    std::vector<Drawable*> parts = object->GetAllBelow<Drawable>();
    for (Drawable* part : parts) part->queue = queue;
    return !parts.empty();
}

// 0 while the widget isn't drawn.
int PlaceBeside(const OptionalRef<Widget>& widget, int offset) {
    int queue = widget ? widget->Queue() : 0;
    return queue == 0 ? 0 : queue + offset;
}

}  // namespace

// The object must exist here. Calling this again on the same object replaces its widget and
// offset.
WidgetRenderQueueModifier* WidgetRenderQueueModifier::AddIfNull(SceneObject* object, Widget* widget,
                                                                int offset) {
    auto* modifier = object->GetOrAdd<WidgetRenderQueueModifier>();
    modifier->widget = widget;
    modifier->offsetPanelDepth = offset;
    return modifier;
}

void WidgetRenderQueueModifier::SetRenderQ() {
    // A 0 from PlaceBeside skips the step, so the parts keep their last place while the widget
    // isn't drawn.
    if (int queue = PlaceBeside(widget, offsetPanelDepth)) SetRenderQueue(queue);
}

void WidgetRenderQueueModifier::SetRenderQueue(int queue) { MoveAllTo(Owner(), queue); }

WidgetRenderQueueModifierChange* WidgetRenderQueueModifierChange::AddIfNull(SceneObject* object,
                                                                            Widget* widget, int offset,
                                                                            bool isDivide) {
    if (!object || !widget) return nullptr;
    auto* modifier = object->GetOrAdd<WidgetRenderQueueModifierChange>();
    modifier->widget = widget;
    modifier->offsetPanelDepth = offset;
    modifier->mIsDivide = isDivide;
    return modifier;
}

void WidgetRenderQueueModifierChange::OnFixedStep() {
    int queue = PlaceBeside(widget, offsetPanelDepth);
    if (queue != 0 && queue != renderqueue_) SetRenderQueue(queue);
}

void WidgetRenderQueueModifierChange::SetRenderQueue(int queue) {
    if (!initRQ) return;
    std::vector<Drawable*> parts = Owner()->GetAllBelow<Drawable>();
    // Returns before the number is remembered, so the next steps try again until there are parts.
    if (parts.empty()) return;
    renderqueue_ = queue;
    // Taken before the loop, which changes parts[0] too. Parts at 10, 12 and 15 sent to 30 shift
    // by 20 to 30, 32 and 35; with mIsDivide all get 30.
    int shift = queue - parts[0]->queue;
    for (Drawable* part : parts) part->queue = mIsDivide ? queue : part->queue + shift;
}

void WidgetRenderQueueModifierChange::RefRenderQueue() {
    CallLater(Bind(this, [this] { renderqueue_ = 0; }), 1);
}

void WidgetRenderQueueModifierScene::OnFixedStep() {
    // An offset of 0 equals the starting memory, so it writes nothing by itself.
    if (renderqueue_ != offsetRenderqueue) SetRenderQueue(offsetRenderqueue);
}

void WidgetRenderQueueModifierScene::SetRenderQueue(int queue) {
    // Remembered only if something was moved, so an object that is still empty is tried again.
    if (MoveAllTo(Owner(), queue)) renderqueue_ = queue;
}

void WidgetRenderQueueModifierScene::RefRenderQueue() {
    CallLater(Bind(this, [this] { renderqueue_ = 0; }), 1);
}

}  // namespace lordward
