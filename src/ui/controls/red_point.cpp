#include "ui/controls/red_point.h"

#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(RedPoint);

void RedPoint::SetRedPoint(int size) {
    for (int i = 0; i < static_cast<int>(redPoints.size()); ++i) redPoints[i]->SetActive(i == size);
}

SceneObject* GameUtil::SetRedPoint(SceneObject* object, bool shown, bool pulses, int size) {
    if (!object) return nullptr;
    SceneObject* dot = object->Child("RedPoint");
    if (!dot) {
        dot = ResourceManager::Instance().Create("RedPoint", object);
        if (!dot) return nullptr;
        if (auto* sizes = dot->Get<RedPoint>()) sizes->SetRedPoint(size);
        if (const auto* widget = object->Get<Widget>()) {
            Vector2 corner = widget->Area().max;
            dot->SetLocalPosition({corner.x - 4, corner.y - 4, 0});
        }
    }
    dot->SetActive(shown);
    if (pulses && !dot->Get<TweenScale>()) {
        auto& pulse = *dot->Add<TweenScale>();
        pulse.from = {0.9f, 0.9f, 1};
        pulse.to = {1.1f, 1.1f, 1};
        pulse.PlayForward();
    }
    return dot;
}

}  // namespace lordward
