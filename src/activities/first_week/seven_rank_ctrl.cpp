/*
 * Shows the first days' rankings as tabs, and for the chosen one its leader, the player's place
 * and the bands of rewards. The rankings are loaded first; ShowTabs then notes their statuses and
 * fills the strip, OnTab stores the chosen type, and ShowData draws the marks and the content. If
 * a later ShowData finds other statuses than the noted ones, the tabs are filled again, because
 * their titles and locks depend on them. A current type of 0 means that no tab has been chosen
 * yet.
 */
#include "activities/first_week/seven_rank_ctrl.h"

#include <algorithm>

#include "activities/activity_manager.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "rank_reward_entity.pb.h"
#include "social/rank_manager.h"
#include "ui/display/hero_texts.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SevenRankCtrl);
OPENS(SevenDayRank, SevenRankCtrl);

namespace {

ActivityManager& Activities() { return ActivityManager::Instance(); }

// The statuses are in the order of rankTypes, so index i belongs to tab i and two such lists can
// be compared directly.
std::vector<int> Statuses() {
    std::vector<int> statuses;
    for (const int type : SevenRankCtrl::rankTypes)
        statuses.push_back(Activities().GetSevenRankData(type).Status);
    return statuses;
}

// A ranking that is still to come has no word for its status, but a lock.
std::string TitleOf(int day, int type, int status) {
    std::string title = LanguageTool::GetText("day_format", day);
    if (status == SevenRankData::DOING_STATUS) title += "  " + LanguageTool::GetText("rank_act_doing");
    if (status == SevenRankData::END_STATUS) title += "  " + LanguageTool::GetText("rank_act_end");
    return title + "\n" + LanguageTool::GetText(FormatText("seven_rank_{0}", type));
}

// A band of one place shows a single number: 1 to 1 becomes "1", while 4 to 10 becomes "4-10".
std::string PlacesOf(const RankRewardEntity& band) {
    const bool isOnePlace = band.RankStart() == band.RankEnd();
    return LanguageTool::GetText("rank_format",
                                 isOnePlace ? std::to_string(band.RankStart())
                                            : FormatText("{0}-{1}", band.RankStart(), band.RankEnd()));
}

}  // namespace

void SevenRankCtrl::Create() { UIComponent::Create<SevenRankCtrl>(PATH); }

// Can be asked before the rankings have been loaded: a type without data counts as locked and
// gives no reward.
bool SevenRankCtrl::HasReward() {
    return std::ranges::any_of(rankTypes, [](int type) { return Activities().GetTabCanReceive(type); });
}

void SevenRankCtrl::OnCreate() {
    UIComponent::OnCreate();
    // The leader's part stays hidden while the request is under way; ShowFirst brings it up once a
    // leader is known.
    firstObj->SetActive(false);
    BindClick(rankBtn, Bind<&SevenRankCtrl::OnRanking>(this));
    Activities().LoadSevenRank(Bind<&SevenRankCtrl::ShowTabs>(this), Bind<&SevenRankCtrl::End>(this));
}

// Chooses the running ranking first.
void SevenRankCtrl::ShowTabs() {
    statuses_ = Statuses();
    std::vector<TabStrip::Tab> shown;
    int chosen = 0;
    for (int i = 0; i < static_cast<int>(rankTypes.size()); ++i) {
        const int type = rankTypes[i], status = statuses_[i];
        shown.push_back(
            {.isOpen = status != SevenRankData::LOCK_STATUS, .title = TitleOf(i + 1, type, status)});
        // The running ranking is preferred only while nothing has been chosen; later the current
        // type keeps its tab, so filling the tabs again doesn't move the player elsewhere. With
        // statuses 2, 2, 1, 0 and no choice yet, index 2 is chosen, which is type 3. If no ranking
        // is running, the first tab remains.
        const bool isFirst = curRankType_ == 0 && status == SevenRankData::DOING_STATUS;
        if (isFirst || type == curRankType_) chosen = i;
    }
    tabs->onLocked = [] { WeakTipCtrl::CreateTip("rank_act_lock"); };
    tabs->Init(shown, Bind<&SevenRankCtrl::OnTab>(this), chosen);
}

void SevenRankCtrl::OnTab(int number) {
    // The number is a position in rankTypes, not a type: tab 0 stands for type 2.
    curRankType_ = At(rankTypes, number);
    // Has to come before ShowData, which would otherwise still mark a running ranking as not
    // looked at.
    Activities().SetClick(curRankType_);
    ShowData();
}

void SevenRankCtrl::ShowData() {
    // A refresh can arrive before the rankings are loaded and a tab is chosen; there is nothing to
    // draw then.
    if (curRankType_ == 0) return;
    // ShowTabs notes the new statuses before it fills the strip, so the next ShowData passes this
    // check instead of coming back here.
    if (Statuses() != statuses_) return ShowTabs();  // a ranking has ended
    for (int i = 0; i < static_cast<int>(rankTypes.size()); ++i) {
        // If a reward can be taken, the ranking has ended and this is true as well. Otherwise it
        // is true only for a running ranking that hasn't been looked at today, which is news and
        // not a reward.
        const bool isShown = Activities().GetTabRed(rankTypes[i]);
        Activities().GetTabCanReceive(rankTypes[i]) ? tabs->SetRed(i, isShown) : tabs->SetNews(i, isShown);
    }
    ShowContent();
}

void SevenRankCtrl::ShowContent() {
    const SevenRankData rank = Activities().GetSevenRankData(curRankType_);
    head->Init(curRankType_ + WeekRanks::rewardTypeAdded,
               LanguageTool::GetText(FormatText("seven_rank_{0}", curRankType_)),
               LanguageTool::GetText(FormatText("rank_act_{0}_desc", curRankType_)));
    head->SetTimes(rank.BeginTime, rank.EndTime);
    const std::string place =
        rank.IsRanked() ? std::to_string(rank.MyRank) : LanguageTool::GetText("operate_not_rank");
    head->SetValue(FormatText("{0}  {1}", LanguageTool::GetText("my_rank_lab"), place));
    ShowFirst(rank);
    auto bands = RankManager::Instance().GetRankRewardListByType(curRankType_ + WeekRanks::rewardTypeAdded);
    if (Activities().GetTabCanReceive(curRankType_)) {  // the player's own band comes first
        // Stable, so the other bands keep their order. For place 5, the bands 1, 2-3, 4-10, 11-20
        // become 4-10, 1, 2-3, 11-20.
        std::ranges::stable_partition(bands, [&](const auto* band) { return rank.IsInBand(*band); });
    }
    FillCells(itemGrid, preItem, bands,
              [this](StepRow& row, const RankRewardEntity* band) { ShowBand(row, *band); });
}

void SevenRankCtrl::ShowFirst(const SevenRankData& rank) {
    firstObj->SetActive(!rank.TopGpId.empty());
    if (rank.TopGpId.empty()) return;
    playerLab->SetText(rank.TopName);
    playerIcon->SetSprite(GameUtil::GetIconString(rank.TopIcon));
    playerIconFrame->SetSprite(GameUtil::GetHeroIconFrame(rank.TopIconFrame));
}

void SevenRankCtrl::ShowBand(StepRow& row, const RankRewardEntity& band) {
    const SevenRankData rank = Activities().GetSevenRankData(curRankType_);
    const bool isOver = rank.Status == SevenRankData::END_STATUS, isOwn = rank.IsInBand(band);
    // Only the player's own band of an ended ranking can be ready or taken; all other cases are
    // waiting, also the own band while the ranking runs, as the place can still change.
    const StepRow::State state = !isOver || !isOwn ? StepRow::Waiting
                                 : rank.Received   ? StepRow::Taken
                                                   : StepRow::Ready;
    // The type is captured by value, so the row's button asks for the reward of the ranking it was
    // drawn for, even if another tab is chosen later.
    row.Show(PlacesOf(band), state, 0, 0, RewardsOf(band.RewardInfo()),
             [type = curRankType_] { Activities().GetSevenRankReward(type, nullptr, nullptr); });
    // Once the ranking is over, the other bands can't be reached any more, so they lose the
    // waiting mark that they had while it was running.
    if (isOver && !isOwn) row.waitObj->SetActive(false);
}

void SevenRankCtrl::OnRanking() {
    if (curRankType_ != 0) SevenDayRankingCtr::Create(curRankType_);
}

}  // namespace lordward
