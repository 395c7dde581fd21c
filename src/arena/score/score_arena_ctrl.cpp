/*
 * Draws the score arena's window from the numbers that ScoreArenaManager holds, and turns taps
 * into requests to it. Opening the window registers the handlers, asks for opponents and the
 * battle log and starts the season's clock; ShowData then draws everything again from the
 * manager's fields, so nothing of the server's data is kept here. A challenge passes several
 * checks before Fight, which marks the opponents as old; the next resume or recovery asks for new
 * ones.
 */
#include "arena/score/score_arena_ctrl.h"

#include <algorithm>

#include "arena/peak/peak_game_manager.h"
#include "arena/peak/ui_peak_game_team.h"
#include "arena/score/score_arena_manager.h"
#include "arena/score/score_arena_rank_reward_ctrl.h"
#include "arena/score/score_arena_record_ctrl.h"
#include "arena/team/team_chapter_manager.h"
#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/clock_timer.h"
#include "foundation/qz_msg_dispatcher.h"
#include "items/knapsack_type.h"
#include "net/game_manager.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"
#include "pvp_battle_function_entity.pb.h"
#include "shop/store_types.h"
#include "social/rank_manager.h"
#include "social/rankings/rank_panel_ctrl.h"
#include "summit_active_reward_entity.pb.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/lists/cells.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/rewards/show_reward_ctrl.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ScoreArenaCtrl);

namespace {

ScoreArenaManager& Score() { return ScoreArenaManager::Instance(); }
TeamChapterManager& Teams() { return TeamChapterManager::Instance(); }

// The box item can't know this type and sees plain numbers, so the values must fit the states that
// it draws.
enum BoxState { Closed, Reached, Opened };

// Opened is checked first, because an opened box has also been reached. With an activity of 50, a
// box for 40 is Reached until its id is among the opened ones.
BoxState StateOf(const SummitActiveRewardEntity& row) {
    if (Score().openedBoxes.contains(row.Id())) return Opened;
    return Score().MyActivityScore >= row.Score() ? Reached : Closed;
}

// Whether the score phase is over: the server may announce the next one a moment later. If the end isn't
// known, the phase goes on.
bool IsPhaseOver() {
    // The second of the end itself already counts as over.
    const std::int64_t end = PeakGameManager::Instance().nextStateTime;
    return end > 0 && end <= GameManager::Instance().GetCurrentTime();
}

void OpenShop() {
    GotoFucManager::Instance().GotoFunctionOfId(WndType::BlackMark, {StoreTabId::PeakGameStore});
}

}  // namespace

void ScoreArenaCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindButtons();
    PeakGameManager::Instance().onStage.Add(Bind<&ScoreArenaCtrl::End>(this));
    // The end of a battle reloads only the log; the opponents wait until the window is resumed.
    QZMsgDispatcher::RegisterMsg(SceneEvent::BATTLE_FINISH_ENTER,
                                 Bind<&ScoreArenaCtrl::OnBattleFinish>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&ScoreArenaCtrl::OnNewDay>(this));
    Score().LoadScoreMatchEnemyInfo();
    Score().LoadLog();
    // Runs again every second, so that the time left counts down while the window is open.
    ClockTimer::AddFixed(Owner(), Bind<&ScoreArenaCtrl::ShowSeason>(this), 0, 1);
}

void ScoreArenaCtrl::BindButtons() {
    BindClick(rankBtn, [] { RankPanelCtrl::Create(RankType::ScoreArenaRank); });
    BindClick(rewardBtn,
              [] { UIComponent::Create<ScoreArenaRankRewardCtrl>(ScoreArenaRankRewardCtrl::PATH); });
    BindClick(recordBtn, [] { UIComponent::Create<ScoreArenaRecordCtrl>(ScoreArenaRecordCtrl::PATH); });
    BindClick(shopBtn, &OpenShop);
    BindClick(embattleBtn, Bind<&ScoreArenaCtrl::OpenLineUp>(this));
    BindClick(refreshBtn, Bind<&ScoreArenaCtrl::OnRefresh>(this));
    BindClick(addBtn, Bind<&ScoreArenaCtrl::OnAddCost>(this));
    // The arrows may ask for a page outside the range; ShowTeam clamps it.
    BindClick(leftBtn, Bind(this, [this] { ShowTeam(page_ - 1); }));
    BindClick(rightBtn, Bind(this, [this] { ShowTeam(page_ + 1); }));
}

// Also runs when the player comes back from a battle.
void ScoreArenaCtrl::OnResume() {
    UIComponent::OnResume();
    AskAfterBattle();
}

void ScoreArenaCtrl::RecoveryUI() {
    UIComponent::RecoveryUI();
    AskAfterBattle();
}

void ScoreArenaCtrl::AskAfterBattle() {
    // Reads and clears the flag in one step. When both OnResume and RecoveryUI run after one
    // battle, only the first sends a request.
    if (std::exchange(isBattleFinish_, false)) Score().UpdateScoreMatchEnemyInfo();
}

void ScoreArenaCtrl::OnBattleFinish() { Score().LoadLog(); }

// The reply also brings the counts of fights, purchases and activity, which start anew with the
// day.
void ScoreArenaCtrl::OnNewDay() { Score().UpdateScoreMatchEnemyInfo(); }

void ScoreArenaCtrl::ShowData() {
    const int rank = Score().MyCurRank;
    rankLab->SetText(rank == ScoreArenaManager::noRank ? LanguageTool::GetText("lost_cloister_not_list")
                                                       : std::to_string(rank));
    countLab->SetText(std::to_string(Score().MyLastCount));
    scoreLab->SetText(std::to_string(Score().MyCurScore));
    divisionIcon->SetSprite(Score().DivisionIcon(Score().MyCurScore));
    divisionLab->SetText(Score().DivisionName(Score().MyCurScore));
    ShowBoxes();
    ShowEnemies();
    // Keeps the page that the player is looking at, so fresh data doesn't throw him back to the
    // first team.
    ShowTeam(page_);
}

void ScoreArenaCtrl::ShowEnemies() {
    FillCells(enemyGrid, enemyCell, Score().enemies,
              [this](ScoreArenaEnemItem& cell, const ScoreArenaEnemyInfo& enemy) {
                  cell.Init(enemy, Bind<&ScoreArenaCtrl::OnChallenge>(this));
              });
}

// The boxes stand along the bar at equal distances, the last one at its end.
void ScoreArenaCtrl::ShowBoxes() {
    activityLab->SetText(std::to_string(Score().MyActivityScore));
    activityBar->SetValue(Score().ActivityProgress());
    const auto& rows = Score().GetSummitActiveRewardList();
    const int width = static_cast<int>(activityBar->Owner()->Get<Widget>()->Width());
    // Boxes from an earlier call only get their new state. Box i belongs to row i, so the rows
    // must keep their order and must not become fewer while the window lives.
    for (std::size_t i = 0; i < boxes_.size(); ++i) boxes_[i]->RefreshState(StateOf(*rows[i]));
    // Creates just the boxes that are still missing: all of them on the first call, none later.
    for (std::size_t i = boxes_.size(); i < rows.size(); ++i) {
        BoxItemController* item = BoxItemController::Create(boxParent.Get(), box->Owner(), StateOf(*rows[i]),
                                                            rows[i]->Id(), std::to_string(rows[i]->Score()));
        // Multiplies before dividing, so that rounding doesn't move the last box. With a width of
        // 500 and three rows the boxes stand at 166, 333 and 500; dividing first would put the
        // last one at 498.
        item->Owner()->SetLocalPosition({int(i + 1) * width / int(rows.size()), 0, 0});
        item->SetDel(Bind<&ScoreArenaCtrl::OnBox>(this));
        boxes_.emplace_back(item);
    }
}

// A closed box only shows what is in it, a reached one is requested from the server, and an opened
// one does nothing. The state is the one drawn last, and an id without a box or a row is ignored.
void ScoreArenaCtrl::OnBox(int id) {
    const auto found = std::ranges::find_if(boxes_, [id](const auto& item) { return item->GetID() == id; });
    const auto& rows = Score().GetSummitActiveRewardList();
    const auto row = std::ranges::find_if(rows, [id](const auto* box) { return box->Id() == id; });
    if (found == boxes_.end() || row == rows.end()) return;
    if ((*found)->GetState() == Closed) {
        ShowRewardCtrl::Create(RewardsOf((*row)->RewardInfo()), LanguageTool::GetText("box_show"), "", "",
                               ShowRewardCtrl::NoButton);
    } else if ((*found)->GetState() == Reached) {
        Score().OpenBox(id);
    }
}

void ScoreArenaCtrl::ShowSeason() {
    const std::int64_t left =
        PeakGameManager::Instance().nextStateTime - GameManager::Instance().GetCurrentTime();
    // An unknown end is 0, which makes the difference negative, so the label stays empty in that
    // case too.
    seasonLab->SetText(left > 0 ? TimeUtility::GetDaysAndClock(left) : "");
}

// The player's own line-up, a page for each team.
void ScoreArenaCtrl::ShowTeam(int number) {
    const auto* lineUp = Teams().GetChaptersBattleFormationInfo(PvpPlayId::PeakGame);
    const auto* play = PvpBattleLogManager::Instance().GetPvpBattleFunctionEntity(PvpPlayId::PeakGame);
    // Without a line-up or a play there is a single page, 0, and both arrows are hidden below.
    const int last = lineUp && play ? play->MaxTeamNum() - 1 : 0;
    // The inner max keeps the upper bound from falling below the lower one, which std::clamp
    // doesn't allow. With three teams, -1 becomes page 0 and 3 becomes page 2.
    page_ = std::clamp(number, 0, std::max(last, 0));
    team->Owner()->SetActive(lineUp);
    if (lineUp) team->ShowOwn(page_, *lineUp, page_ == Teams().GetHidTeamIndex(PvpPlayId::PeakGame));
    leftBtn->SetActive(page_ > 0);
    rightBtn->SetActive(page_ < last);
}

void ScoreArenaCtrl::OpenLineUp() {
    constexpr int nobodyBanned = -1;
    // The callback goes back to the first page and reads the line-up again, as the player may have
    // changed it.
    UIPeakGameTeam::Create(Bind(this, [this] { ShowTeam(0); }), nobodyBanned, false);
}

// The player fights the opponent whom he has tapped, whoever stands in that place by then.
void ScoreArenaCtrl::OnChallenge(const ScoreArenaEnemyInfo& enemy) {
    // The checks go from what rules out a fight to what only needs a confirmation: the phase, the
    // player's line-up, then the number of earlier fights.
    if (IsPhaseOver()) return (void)WeakTipCtrl::CreateTip("no_score_game");
    if (!Teams().IsEmBattle(PvpPlayId::PeakGame)) {
        OpenLineUp();
        return (void)WeakTipCtrl::CreateTip("team_embattle_not_hero");
    }
    // With a limit of 3, an opponent fought twice is challenged at once, and one fought three
    // times brings up the question first.
    if (enemy.fightCount < GlobalConfig::Instance().summitScoreMatchFightCountTip) return Fight(enemy.GpId);
    ConfirmDlg::CreateTwo(
        Bind(this, [this, gpId = enemy.GpId] { Fight(gpId); }), nullptr, LanguageTool::GetText("notice"),
        LanguageTool::GetText("score_arena_battle_weaken_time_format", enemy.PlayerName, enemy.fightCount));
}

void ScoreArenaCtrl::Fight(const std::string& gpId) {
    isBattleFinish_ = true;
    Score().StartScoreBattle(gpId);
}

// Asks at once and then starts the waiting time; taps during that time are ignored.
void ScoreArenaCtrl::OnRefresh() {
    if (leftTime_ > 0) return;
    Score().UpdateScoreMatchEnemyInfo();
    leftTime_ = GlobalConfig::Instance().summitScoreMatchRefreshCd;
    ClockTimer::AddFixed(Owner(), Bind<&ScoreArenaCtrl::UpdateLeftTime>(this), 0, 1);
}

// Called once a second. After a wait of 10 it shows 10, 9 and so on down to 1; the call that finds
// 0 frees the button, restores its text and ends the timer.
void ScoreArenaCtrl::UpdateLeftTime() {
    refreshBtn->Get<Button>()->SetUsable(leftTime_ < 1);
    refreshLab->SetText(leftTime_ > 0 ? LanguageTool::GetText("refresh_after_time_format", leftTime_)
                                      : LanguageTool::GetText("change_enemy"));
    // The callback must name the same method and object as in OnRefresh, since the timer is found
    // by it. Returning here also keeps the count from going below 0.
    if (leftTime_ < 1) return ClockTimer::Remove(Owner(), Bind<&ScoreArenaCtrl::UpdateLeftTime>(this));
    --leftTime_;
}

void ScoreArenaCtrl::OnAddCost() {
    const GlobalConfig& settings = GlobalConfig::Instance();
    if (Score().MyBuyCount >= settings.summitScoreMatchDailyBuyCount) {
        return (void)WeakTipCtrl::CreateTip("score_cant_buy_count");
    }
    const auto& prices = settings.summitScoreMatchBuyFightCountCost;
    if (prices.empty()) return;
    // Every purchase costs the first price of the list; without a price no dialog opens.
    CostConfirmDlg::Create(KnapsackType::Diamond, prices[0].Num(),
                           Bind<&ScoreArenaCtrl::RefreshBuyCount>(this), nullptr, "",
                           LanguageTool::GetText("buy_one_time"), "");
}

// Checks the limit again, because the count may have changed between opening the dialog and
// confirming it.
void ScoreArenaCtrl::RefreshBuyCount() {
    if (Score().MyBuyCount >= GlobalConfig::Instance().summitScoreMatchDailyBuyCount) {
        return (void)WeakTipCtrl::CreateTip("buy_count_limit");
    }
    Score().BuyFight();
}

}  // namespace lordward
