/*
 * Lays a pointer with a tap zone over a parent and passes taps on to a target. Create sizes and
 * sets up the pointer, Init ties it to the target, and OnTap hides it, clicks the target and then
 * runs the action.
 */
#include "ui/controls/weak_guide_point.h"

#include <algorithm>
#include <array>

#include "ui/resources/resource_manager.h"
#include "ui/taps/stake.h"

namespace lordward {

REGISTER_COMPONENT(WeakGuidePoint);

WeakGuidePoint* WeakGuidePoint::Create(SceneObject* parent, SceneObject* target) {
    SceneObject* object = ResourceManager::Instance().Create("WeakGuidePoint", parent);
    auto* point = object ? object->Get<WeakGuidePoint>() : nullptr;
    if (!point) throw MissingObject(typeid(WeakGuidePoint));
    if (const Widget* ground = parent->Get<Widget>()) {
        constexpr float rim = 8;
        point->effect->Get<Widget>()->SetSize(ground->Size() + rim);
        point->clickZone->Get<Widget>()->SetSize(ground->Size());
    }
    point->SetArrow(effectAlone);
    point->Init(target);
    return point;
}

void WeakGuidePoint::Init(SceneObject* target) {
    target_ = target;
    Owner()->SetActive(true);
    clickZone->SetActive(target != nullptr);
    // If GetAllBelow finds an enabled Stake for the target, the zone gets an enabled one as well,
    // since the tap lands on the zone first.
    const bool costs = target && std::ranges::any_of(target->GetAllBelow<Stake>(), &Component::IsEnabled);
    clickZone->GetOrAdd<Stake>()->SetEnabled(costs);
    BindClick(clickZone, Bind<&WeakGuidePoint::OnTap>(this));
}

void WeakGuidePoint::SetArrow(int code) {
    const std::array shapes = {mLeftUpArrow, mRightUpArrow, mLeftDownArrow, mRightDownArrow,
                               mUpArrow,     mDownArrow,    effect};
    // The code is an index into the list above: 4 shows mUpArrow, 6 the effect, and a number
    // outside 0 to 6 nothing.
    for (std::size_t i = 0; i < shapes.size(); ++i) shapes[i]->SetActive(int(i) == code);
}

void WeakGuidePoint::OnTap() {
    // Hidden first, so that a click or action that shows the pointer again isn't undone.
    Owner()->SetActive(false);
    Touch::Click(target_.Get());
    if (action) action();
}

}  // namespace lordward
