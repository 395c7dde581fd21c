#include "battle/ui/numbers/harm_wnd_manager.h"

#include <algorithm>
#include <cmath>

#include "battle/battle_manager.h"
#include "battle/map/map_manger.h"
#include "battle/ui/numbers/harm_value_wnd.h"
#include "engine/core/scene_object.h"
#include "foundation/clock_timer.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

namespace {

// Numbers of many hits at once spread around their place: upwards, and to both sides. In a crowd without room
// they lie where the fewest are.
void KeepReadable(const HarmValueWnd& number) {
    constexpr float gap = 12, rise = 24;  // so far up a number goes before it fades
    constexpr int lines = 5;
    SceneObject& object = *number.Owner();
    const Vector3 place = object.LocalPosition();
    const Vector2 size = number.Size();
    const auto covered = [&](Vector3 at) {
        return std::ranges::count_if(object.Parent()->Children(), [&](const SceneObject* child) {
            const auto* other = child != &object && child->IsActive() ? child->Get<HarmValueWnd>() : nullptr;
            if (!other) return false;
            const Vector3 way = at - child->LocalPosition();
            const Vector2 both = (size + other->Size()) / 2.0f;
            return std::abs(way.x) < both.x + gap && way.y > -both.y && way.y < both.y + rise;
        });
    };
    auto fewest = covered(place);
    for (int i = 1; i < 3 * lines && fewest > 0; ++i) {
        const float sides[] = {0, -size.x - gap, size.x + gap};
        const Vector3 next = place + Vector3(sides[i % 3], size.y * float(i / 3), 0);
        if (const auto count = covered(next); count < fewest) {
            fewest = count;
            object.SetLocalPosition(next);
        }
    }
}

}  // namespace

void HarmWndManager::AddHarm(const HarmEntity& harm) {
    harm_Q_.push_back(harm);
    if (!std::exchange(isDone_, false)) return;
    count_ = 0;
    if (!harmTimerObj_) harmTimerObj_ = SceneObject::Create("timerObj");
    FrameTimer::Add(harmTimerObj_.Get(), Bind<&HarmWndManager::CreateHarm>(this), 1, -1);
}

void HarmWndManager::Clear() {
    harm_Q_.clear();
    Finish();
}

void HarmWndManager::Finish() {
    isDone_ = true;
    if (harmTimerObj_) FrameTimer::Remove(harmTimerObj_.Get(), Bind<&HarmWndManager::CreateHarm>(this));
}

void HarmWndManager::CreateHarm() {
    if (count_ <= HARM_CACHE_SOFT_LIMIT) {
        while (!harm_Q_.empty() && count_ <= HARM_CACHE_SOFT_LIMIT) InstantiateHarm();
    } else if (count_ < HARM_CACHE_HARD_LIMIT) {
        InstantiateHarm();
    } else {
        harm_Q_.clear();
    }
    if (harm_Q_.empty()) Finish();
}

void HarmWndManager::InstantiateHarm() {
    const HarmEntity harm = harm_Q_.front();
    harm_Q_.pop_front();
    ++count_;
    SceneObject* number = EntityMgr::LoadEntity(ConstantPrefab::HarmValueWnd);
    if (!number) return;
    number->SetName(ConstantPrefab::HarmValueWnd);
    number->SetParent(BattleManager::Instance().HpParent());
    number->SetPosition(MapManger::RefreshHpPos(harm.harmPosition + harm.offset + Vector3(0, 0.5f, 0)));
    auto* view = number->Get<HarmValueWnd>();
    view->Init(harm.harmValue, harm.isCrit, harm.damageShowType);
    KeepReadable(*view);
}

}  // namespace lordward
