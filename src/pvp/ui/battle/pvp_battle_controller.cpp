/*
 * Turns the messages of a running battle into what the window shows. OnCreate subscribes to them,
 * and OnStart clears the window and starts the playing. When a round's players are announced,
 * their cards are filled, the clock starts anew, and the scheduler is asked to go on after a short
 * wait and then hide the cards. Later messages bring the time, the kills and the boss's health.
 * The indices in the messages point into the player lists of the battle info that the log manager
 * holds.
 */
#include "pvp/ui/battle/pvp_battle_controller.h"

#include <algorithm>

#include "engine/core/handlers.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "pvp/playback/pvp_scheduler.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/ui/play_look.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(PvpBattleController);
REGISTER_HANDLER(PvpBattleController, OnPause);
REGISTER_HANDLER(PvpBattleController, OnContinue);
REGISTER_HANDLER(PvpBattleController, OnEnd);

namespace {

const PvpBattleInfo& Battle() { return PvpBattleLogManager::Instance().GetPvpBattleInfo(); }

}  // namespace

void PvpBattleController::OnCreate() {
    UIComponent::OnCreate();
    UIManager::GetInstance().PutBelowNewPanels(this);
    instance_ = this;
    using This = PvpBattleController;
    namespace Event = SceneEvent;
    QZMsgDispatcher::RegisterMsg(Event::UPDATE_LEFT_TIME, Bind<&This::OnUpdateLeftTime>(this));
    QZMsgDispatcher::RegisterMsg(Event::BATTLE_FINISH_ENTER, Bind<&This::End>(this));
    QZMsgDispatcher::RegisterMsg(Event::SHOW_BEFORE_BATTLE_CAMP, Bind<&This::ShowBeforeBattleCamp>(this));
    QZMsgDispatcher::RegisterMsg(Event::SHOW_BATTLE_CAMP_PLAYER, Bind<&This::ShowBattleCampPlayer>(this));
    QZMsgDispatcher::RegisterMsg(Event::SHOW_KILL_TIP, Bind<&This::ShowKillTip>(this));
    QZMsgDispatcher::RegisterMsg(Event::UPDATE_BOSS_HP, Bind<&This::UpdateBossHp>(this));
}

void PvpBattleController::OnStart() {
    UIComponent::OnStart();
    // The base call may have closed the window, and then no battle must start.
    if (IsClosed()) return;
    // Stays hidden until the first round's players are announced.
    topObj->SetActive(false);
    HideCards();
    buttons->SetData();
    dock->SetActive(LookOf(*Battle().play).hasRows);
    PvpScheduler::Instance()->PlayGame();
}

void PvpBattleController::OnResume() {
    UIComponent::OnResume();
    buttons->SetMsgDMState();
}

// Puts back what the last playing changed: the clock, the cards, the foot, the rows and the speed.
// All of this comes before PlayGame, so that the new playing starts from a fresh window.
void PvpBattleController::Replay() {
    playedTime_ = startOfRound_ = 0;
    topObj->SetActive(false);
    HideCards();
    foot->SetActive(true);
    RefreshDownData(0, 0);
    buttons->SetTimeScale(1);
    PvpScheduler::Instance()->PlayGame();
}

void PvpBattleController::OnPause() {
    stopPanel->SetActive(true);
    // Taken here and released in OnContinue; the two must stay paired, or the battle would remain
    // held.
    hold_.Take();
}

void PvpBattleController::OnContinue() {
    stopPanel->SetActive(false);
    hold_.Release();
}

void PvpBattleController::OnEnd() {
    // Closes the pause panel and gives up the hold before the game is ended.
    OnContinue();
    if (PvpScheduler::Instance()) PvpScheduler::Instance()->OnEndGame();
}

void PvpBattleController::ShowBeforeBattleCamp() {
    campBattleControl->InitBeforeBattleCamp(Battle().attack, Battle().defend);
    // Two seconds to look at both sides; the cards of a single round get one second or none.
    ResumeAfter(2);
}

void PvpBattleController::ShowBattleCampPlayer(const Params& params) {
    const int attackIndex = params.at(0).As<int>(), defendIndex = params.at(1).As<int>();
    // An index outside the list throws here, before anything in the window has changed.
    const PvpBattleCampPlayerInfo& attacker = Battle().attack.playerList.at(std::size_t(attackIndex));
    const PvpBattleCampPlayerInfo& defender = Battle().defend.playerList.at(std::size_t(defendIndex));
    topObj->SetActive(true);
    attackCard->InitPlayer(attacker);
    defendCard->InitPlayer(defender);
    // The time that messages bring runs on through all rounds, so the start of this one is kept to
    // be subtracted.
    startOfRound_ = playedTime_;
    ShowTime(float(Battle().timeout));
    RefreshDownData(attackIndex, defendIndex);

    const PlayLook look = LookOf(*Battle().play);
    if (look.showsCamps) campBattleControl->InitBattleCamp(attacker, defender);
    startAniObj->SetActive(look.showsStart);
    // Even without a start animation the scheduler must be told to go on, with a wait of 0.
    ResumeAfter(look.showsStart ? 1 : 0);
}

void PvpBattleController::ResumeAfter(float seconds) {
    if (PvpScheduler::Instance()) {
        // The cards are hidden by the scheduler's callback, not here, so they stay for the whole
        // wait.
        PvpScheduler::Instance()->ResumeAfter(seconds, Bind<&PvpBattleController::HideCards>(this));
    }
}

void PvpBattleController::HideCards() {
    campBattleControl->Owner()->SetActive(false);
    startAniObj->SetActive(false);
}

void PvpBattleController::OnUpdateLeftTime(const Params& params) {
    playedTime_ = params.at(0).As<float>();
    // With a timeout of 90, a round begun at 40 and a time of 65, 25 seconds have passed and 65
    // are left, shown as 1:05.
    ShowTime(float(Battle().timeout) - (playedTime_ - startOfRound_));
}

void PvpBattleController::ShowTime(float left) {
    // Fractions are cut off, so the last part of a second shows as 0:00, and a round that runs
    // over stays there.
    const int seconds = std::max(int(left), 0);
    timeLab->SetText(FormatText("{0}:{1:00}", seconds / 60 % 60, seconds % 60));
}

void PvpBattleController::ShowKillTip(const Params& params) {
    using Tip = PvpRoundFrameAction::Tip;
    killTipController->Init(params.at(0).As<Tip>(), params.at(1).As<Tip>());
}

void PvpBattleController::UpdateBossHp(const Params& params) {
    const float curHp = params.at(0).As<float>();
    // A second parameter is the greatest health and means a new boss; a message with one parameter
    // only changes the current health.
    params.size() > 1 ? bossHp->Init(params[1].As<float>(), curHp) : bossHp->UpdateHpBar(curHp);
}

void PvpBattleController::RefreshDownData(int attackIndex, int defendIndex) {
    // Plays without rows leave both grids untouched.
    if (!LookOf(*Battle().play).hasRows) return;
    attackIconGrid->Init(Battle().attack.playerList, attackIndex);
    defendIconGrid->Init(Battle().defend.playerList, defendIndex);
}

}  // namespace lordward
