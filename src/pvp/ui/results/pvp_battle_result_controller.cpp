/*
 * Opens the result window after a battle between players and takes the player out of it again.
 * Create picks one of three views by the play's PvpResultKind and fills it. From there OnClose
 * ends the battle and brings back the earlier panels, while OnRePlay starts the same battle once
 * more.
 */
#include "pvp/ui/results/pvp_battle_result_controller.h"

#include "battle/battle_hold.h"
#include "battle/battle_manager.h"
#include "engine/core/handlers.h"
#include "pvp/playback/pvp_scheduler.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/ui/battle/pvp_battle_controller.h"
#include "pvp/ui/play_look.h"
#include "ui/announce.h"
#include "ui/panels/ui_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(PvpBattleResultController);
REGISTER_HANDLER(PvpBattleResultController, OnClose);
REGISTER_HANDLER(PvpBattleResultController, OnRePlay);

void PvpBattleResultController::Create(bool isWin, const JsonValue& rewards) {
    auto* window = UIComponent::Create<PvpBattleResultController>(PATH);
    PvpBattleLogManager& battle = PvpBattleLogManager::Instance();
    const PvpResultKind kind = LookOf(battle.GetPlay()).result;
    // At most one view is active; with PvpResultKind::None all three stay hidden and none is
    // filled.
    window->singleResultController->Owner()->SetActive(kind == PvpResultKind::Single);
    window->multiResultController->Owner()->SetActive(kind == PvpResultKind::Multi);
    window->damageResultController->Owner()->SetActive(kind == PvpResultKind::Damage);
    if (kind == PvpResultKind::Single) window->singleResultController->Init(isWin, *window, rewards);
    if (kind == PvpResultKind::Multi) window->multiResultController->Init(isWin, rewards);
    // The server's list of rewards also tells who took part.
    if (kind == PvpResultKind::Damage) window->damageResultController->Init(isWin, battle.GetResultReward());
    battle.SetWatched();
}

void PvpBattleResultController::OnCreate() {
    UIComponent::OnCreate();
    instance_ = this;
    BattleHold::SetSpeed(1);
    // The battle's own window may be absent, so it is tested before its foot is hidden.
    if (PvpBattleController::Instance()) PvpBattleController::Instance()->foot->SetActive(false);
}

void PvpBattleResultController::HideClose() {
    closeBgBtn->SetActive(false);
    contentLab->SetActive(false);
}

void PvpBattleResultController::OnClose() {
    // A second tap on a window that is already closed must not announce the end or restore the
    // panels again.
    if (IsClosed()) return;
    End();
    Announce(SceneEvent::BATTLE_FINISH_ENTER);
    BattleManager::Instance().SetIsOnBattle(false);
    KXSceneManager::GetInstance().RecoveryUIContext();
    if (PvpScheduler::Instance()) PvpScheduler::Instance()->Stop();
    // Only leaving clears the stored rewards. OnRePlay keeps them, because the damage view reads
    // them anew when the result is shown after the replay.
    PvpBattleLogManager::Instance().ClearBattleResultReward();
}

void PvpBattleResultController::OnRePlay() {
    if (IsClosed()) return;
    End();
    PvpBattleController::Instance()->Replay();
}

}  // namespace lordward
