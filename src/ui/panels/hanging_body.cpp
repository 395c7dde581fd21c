/*
 * Shifts the parts of a window up by half the height that the screen has beyond 720, leaving out
 * the head and anchored parts.
 */
#include "ui/panels/hanging_body.h"

#include <algorithm>

#include "engine/core/scene_object.h"
#include "engine/ui/anchor.h"
#include "engine/ui/interface.h"
#include "engine/ui/sprite.h"
#include "ui/panels/wnd_panel.h"

namespace lordward {

REGISTER_COMPONENT(HangingBody);

void HangingBody::OnLateFrame() {
    constexpr float usualHeight = 720;
    const float lift = (Interface::Area().Height() - usualHeight) / 2;
    const SceneObject* window = Owner()->Parent();
    const auto* page = Owner()->Get<Sprite>();
    // An early return leaves lift_ as it was, so the shift is tried again in the next frame.
    if (lift == lift_ || !window || !page || page->SpriteName() != "page") return;
    const auto& parts = window->Children();
    const auto hasHead = [](const SceneObject* part) { return part->Get<WndPanel>() != nullptr; };
    if (std::ranges::none_of(parts, hasHead)) return;
    for (SceneObject* part : parts) {
        if (part->Get<Anchor>() || hasHead(part)) continue;
        // Only the difference is added: from height 960 to 1000, lift goes from 120 to 140 and
        // parts move by 20.
        part->SetLocalPosition(part->LocalPosition() + Vector3(0, lift - lift_, 0));
    }
    lift_ = lift;
}

}  // namespace lordward
