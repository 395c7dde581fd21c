/*
 * Puts a red dot on an object and picks which of its sizes shows. The dot is found again by its
 * child name, so repeated calls reuse one dot.
 */
#include "ui/controls/red_point.h"

#include "engine/ui/interface.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(RedPoint);

void RedPoint::SetRedPoint(int size) {
    // Exactly one size is active; an index outside the list hides them all.
    for (int i = 0; i < static_cast<int>(redPoints.size()); ++i) redPoints[i]->SetActive(i == size);
}

SceneObject* GameUtil::SetRedPoint(SceneObject* object, bool shown, bool pulses, int size) {
    if (!object) return nullptr;
    SceneObject* dot = object->Child("RedPoint");
    if (!dot) {
        const auto* widget = object->Get<Widget>();
        // An object without a widget has its corner taken from its bounds, measured in its own
        // space.
        const Vector2 corner = widget ? widget->Area().max : Interface::Bounds(object, object).max;
        dot = ResourceManager::Instance().Create("RedPoint", object);
        if (!dot) return nullptr;
        dot->SetLocalPosition({corner.x - 4, corner.y - 4, 0});
    }
    if (auto* sizes = dot->Get<RedPoint>()) sizes->SetRedPoint(size);
    dot->SetActive(shown);
    // The pulse is added once and stays on the dot, even when a later call passes pulses as false.
    if (pulses && !dot->Get<TweenScale>()) {
        auto& pulse = *dot->Add<TweenScale>();
        pulse.from = {0.9f, 0.9f, 1};
        pulse.to = {1.1f, 1.1f, 1};
        pulse.PlayForward();
    }
    return dot;
}

}  // namespace lordward
