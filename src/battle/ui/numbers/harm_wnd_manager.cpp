#include "battle/ui/numbers/harm_wnd_manager.h"

#include "battle/battle_manager.h"
#include "battle/map/map_manger.h"
#include "battle/ui/numbers/harm_value_wnd.h"
#include "engine/core/scene_object.h"
#include "foundation/clock_timer.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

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
    number->Get<HarmValueWnd>()->Init(harm.harmValue, harm.isCrit, harm.damageShowType);
}

}  // namespace lordward
