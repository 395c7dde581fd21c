/*
 * Shows the state of the run and turns clicks into calls of the cloister's manager, which holds
 * all data. SetInfo draws everything, while a claim redraws only the first-visit part through
 * SetRecvedWaves. The tick of the one-key button claims nothing by itself: it only changes up to
 * which wave the next claim goes.
 */
#include "campaign/cloister/cloister_battle.h"

#include "base_entity.pb.h"
#include "campaign/cloister/lost_cloister_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "net/codes/campaign.h"
#include "net/net_receive_manager.h"
#include "player/player_info.h"
#include "ui/display/game_texts.h"
#include "ui/items/reward_grid.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(CloisterBattle);

namespace {
LostCloisterManager& Cloister() { return LostCloisterManager::Instance(); }
}  // namespace

void CloisterBattle::OnCreate() {
    BindClick(battleBtn, Bind<&CloisterBattle::OnBattle>(this));
    BindClick(sweepBtn, Bind<&CloisterBattle::OnSweep>(this));
    BindClick(claimBtn, Bind<&CloisterBattle::OnRecvReward>(this));
    BindClick(oneKeyBtn, Bind<&CloisterBattle::OnOneKey>(this));
}

void CloisterBattle::SetInfo() {
    // The run must exist here, as nothing tests it; LostCloisterController::ShowData returns early
    // without one.
    const LostCloisterData& run = *Cloister().lostCloisterData;
    currWaveLab->SetText(LanguageTool::GetText("lost_cloister_number_round", run.battleWave));
    highWaveLab->SetText(std::to_string(run.highWave));
    highRankLab->SetText(GameUtil::GetShortRank(run.lastRank));
    ShowRewards(*rewardGrid, Cloister().GetRewardInfoList(run.battleWave), 0.8f);
    SetRecvedWaves();
}

void CloisterBattle::SetRecvedWaves() {
    ShowRewards(*firstVisitGrid, RewardsOf(GlobalConfig::Instance().cloisterFirstPassReward), 0.7f);
    claimBtn->SetActive(Cloister().CanRecvedFristReward());
    greyClaimBtn->SetActive(!Cloister().CanRecvedFristReward());
    oneKeyBtn->SetActive(Cloister().CanOneKeyGetReward());
    oneKeyTick->SetActive(isOneKeyGet_);
    firstVisitLab->SetText(
        LanguageTool::GetText("lost_cloister_recved_frist_reward", Cloister().GetNextRewardWave()));
}

void CloisterBattle::OnOneKey() {
    isOneKeyGet_ = !isOneKeyGet_;
    oneKeyTick->SetActive(isOneKeyGet_);
}

void CloisterBattle::OnRecvReward() {
    // The tick outlives the button: it may still be set when claiming all is no longer on offer
    // and the button is hidden. Both are asked, and otherwise only the next reward is claimed.
    const bool isAll = isOneKeyGet_ && Cloister().CanOneKeyGetReward();
    Cloister().ClaimFirstVisits(isAll ? Cloister().GetMaxRewardWave() : Cloister().GetNextRewardWave(),
                                Bind<&CloisterBattle::SetRecvedWaves>(this));
}

void CloisterBattle::OnBattle() {
    if (!Cloister().lostCloisterData) return;
    // Tested before the opening time, so a player at the end gets this tip even while the cloister
    // is closed.
    if (Cloister().IsAtTheEnd()) return (void)WeakTipCtrl::CreateTip("cloister_reach_max_floor");
    if (Cloister().IsOpenTime(true)) Cloister().EnterBattle();
}

void CloisterBattle::OnSweep() {
    const auto& run = Cloister().lostCloisterData;
    const int level = GlobalConfig::Instance().endlessCloisterSweepLevelLimit;
    if (!run) return;
    if (PlayerInfo::Instance().Level < level) {
        WeakTipCtrl::Create(LanguageTool::GetText("trial_land_lock_text", level));
    } else if (run->highWave == run->currWave) {
        // The run already stands at the best wave, so a sweep has nowhere to go. With highWave 30,
        // a currWave of 30 ends here, while 12 goes on to the test of the opening time.
        WeakTipCtrl::CreateTip("server_error_message_5404");
    } else if (Cloister().IsOpenTime(true)) {
        Cloister().Sweep(Bind<&CloisterBattle::OnSwept>(this));
    }
}

void CloisterBattle::OnSwept(const JsonValue& reply) {
    Cloister().TakeSweep(NetReceiveManager::ExtractCommand(NetCall::ON_LOST_CLOISTER_SWEEP, reply));
    constexpr int shownPlaces = 20;
    // Asked for only after the sweep's reply has been handed to the manager.
    Cloister().RequestRank(1, shownPlaces);
}

}  // namespace lordward
