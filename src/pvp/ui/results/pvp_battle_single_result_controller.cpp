/*
 * Shows the result of a battle with one player on each side, from the view of the player at this
 * client. Init works out whether he attacked and whether he won, and shows rewards or the camp
 * trial's buttons accordingly. The button handlers all leave through the owning window's OnClose,
 * some going on to another function or asking the server for the next battle.
 */
#include "pvp/ui/results/pvp_battle_single_result_controller.h"

#include "battle/ui/results/battle_lose_wnd.h"
#include "engine/core/handlers.h"
#include "foundation/json_value.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "publishing/videos/gg_type.h"
#include "pvp/hooks.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"
#include "pvp/ui/results/pvp_battle_result_controller.h"
#include "pvp/ui/results/result_rewards.h"
#include "ui/audio/audio_manager.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/navigation/wnd_type.h"

namespace lordward {

REGISTER_COMPONENT(PvpBattleSingleResultController);
REGISTER_HANDLER(PvpBattleSingleResultController, OnRecruitFriend);
REGISTER_HANDLER(PvpBattleSingleResultController, OnIntensifyEquip);
REGISTER_HANDLER(PvpBattleSingleResultController, OnIntensifyTalent);
REGISTER_HANDLER(PvpBattleSingleResultController, OnRolePromote);
REGISTER_HANDLER(PvpBattleSingleResultController, OnCampTrialGoOn);
REGISTER_HANDLER(PvpBattleSingleResultController, OnQuit);

namespace {

const PvpBattleInfo& Battle() { return PvpBattleLogManager::Instance().GetPvpBattleInfo(); }

// The kind of advertisement that brings more rewards, by the battle's play.
int FilmOf(int playId) {
    // A play other than these two gives 0.
    return playId == PvpPlayId::Arena ? GGType::Arena : playId == PvpPlayId::Mirror ? GGType::MirrorTrail : 0;
}

}  // namespace

void PvpBattleSingleResultController::Init(bool isAttackWin, PvpBattleResultController& window,
                                           const JsonValue& rewards) {
    // Must be set before CheckCampTrial, which uses it to hide the window's own way of closing.
    window_ = &window;
    const bool hasAttacked = Battle().attack.HasPlayer(PlayerInfo::Instance().GpId);
    // The player wins if his side does: when the attack fails and he didn't attack, false == false
    // is a victory. Anyone who isn't among the attackers counts as a defender here, even if he
    // only watches.
    const bool hasWon = isAttackWin == hasAttacked;
    winObj->SetActive(hasWon);
    loseObj->SetActive(!hasWon);
    intensifyTalentBtn->SetActive(PlayerManager::Instance().MainHeroHaveRed());
    AudioManager::Instance().PlayFanfare(hasWon ? "battle_win" : "battle_lose");
    if (hasAttacked && hasWon) CheckCampTrial();
    // Rewards are passed on after a defeat too, but not for a recording or to someone who didn't
    // attack.
    if (hasAttacked && !Battle().isVideo) InitReward(rewards);
}

void PvpBattleSingleResultController::CheckCampTrial() {
    if (Battle().id != PvpPlayId::CampTrial) return;
    // Once the trial is over only quitting is left.
    goOnBtn->SetActive(!pvpHooks.isCampTrialOver());
    quitBtn->SetActive(true);
    // Comes after both buttons are switched, so that the grid is laid out for those now shown.
    buttons->Reposition();
    window_->HideClose();
}

void PvpBattleSingleResultController::InitReward(const JsonValue& rewards) {
    const bool hasRewards = ShowResultRewards(*winRewardGrid, rewards);
    rewardObj->SetActive(hasRewards);
    // The advertisement is set up only when there are rewards that it could add to.
    if (hasRewards) adObj->Init(FilmOf(Battle().id));
}

void PvpBattleSingleResultController::LeaveFor(int function) {
    // Asked before anything is closed: if the function can't be opened, the result stays in view
    // and the player can choose again.
    if (!GotoFucManager::Instance().OpenFunction(function, true)) return;
    // The battle is left first, so that the earlier panels are back before GoTo moves on from
    // them.
    window_->OnClose();
    BattleLoseWnd::GoTo(function);
}

void PvpBattleSingleResultController::OnRecruitFriend() { LeaveFor(WndType::SummonAltar); }
void PvpBattleSingleResultController::OnIntensifyEquip() { LeaveFor(WndType::Smithy); }
void PvpBattleSingleResultController::OnIntensifyTalent() { LeaveFor(WndType::Suzerain); }
void PvpBattleSingleResultController::OnRolePromote() { LeaveFor(WndType::HeroList); }

void PvpBattleSingleResultController::OnCampTrialGoOn() {
    // The same order as in LeaveFor: this battle is ended before the next is asked for.
    window_->OnClose();
    AskWithMask(NetProtocol::ON_BATTLE_TIME_TEMPLE, {});
}

void PvpBattleSingleResultController::OnQuit() { window_->OnClose(); }

}  // namespace lordward
