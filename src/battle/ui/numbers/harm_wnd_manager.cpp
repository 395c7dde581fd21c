#include "battle/ui/numbers/harm_wnd_manager.h"

#include <algorithm>
#include <glm/common.hpp>

#include "battle/battle_manager.h"
#include "battle/map/map_manger.h"
#include "battle/ui/numbers/harm_value_wnd.h"
#include "engine/core/scene_object.h"
#include "foundation/clock_timer.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

namespace {

// Numbers of several hits at once stand in lines, one above the other.
void KeepReadable(SceneObject& number) {
    constexpr float nearby = 90, line = 26;
    constexpr int mostLines = 4;
    Vector3 place = number.LocalPosition();
    const auto isHidden = [&](const SceneObject* other) {
        const Vector3 away = glm::abs(other->LocalPosition() - place);
        return other != &number && away.x < nearby && away.y < line && other->IsActive() &&
               other->Get<HarmValueWnd>();
    };
    for (int i = 1; i < mostLines && std::ranges::any_of(number.Parent()->Children(), isHidden); ++i) {
        place.y += line;
    }
    number.SetLocalPosition(place);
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
    KeepReadable(*number);
    number->Get<HarmValueWnd>()->Init(harm.harmValue, harm.isCrit, harm.damageShowType);
}

}  // namespace lordward
