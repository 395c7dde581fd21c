/*
 * Stops time while the tutorial explains and starts it again; Release without an earlier Hold
 * changes nothing, so a pause set elsewhere stays.
 */
#include "tutorial/guide_clock.h"

#include "battle/battle_manager.h"
#include "engine/core/time.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

void GuideClock::Hold() {
    isHeld_ = true;
    Time::SetScale(0);
}

void GuideClock::Release() {
    if (!isHeld_) return;
    isHeld_ = false;
    const bool isBattle = KXSceneManager::HasInstance() && KXSceneManager::GetInstance().IsBattleScene();
    Time::SetScale(isBattle ? BattleManager::Instance().GetBattleTimeScale() : 1);
}

}  // namespace lordward
