/*
 * Shows the trial's rankings and their rewards on four tabs of one panel. Create sets up the tabs
 * and asks for the rankings; OnRanks keeps the answer and redraws the chosen tab. ShowPage then
 * switches between the ranking half, which reads that answer, and the reward half, which goes by
 * the type of ranking.
 */
#include "campaign/hero_trial/hero_trial_rank_reward_ctrl.h"

#include "campaign/hero_trial/hero_trial_manager.h"
#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/text_format.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "social/rank_manager.h"
#include "social/rankings/rank_item_ctrl.h"
#include "social/rankings/ranking_reward.h"

namespace lordward {

REGISTER_COMPONENT(HeroTrialRankRewardCtrl);

void HeroTrialRankRewardCtrl::Create(int page) {
    auto* panel = UIComponent::Create<HeroTrialRankRewardCtrl>(PATH);
    std::vector<TabStrip::Tab> tabs;
    // Relies on SeasonReward being the last page: i runs from 0 to 3 and makes the text keys that
    // end in 0 to 3.
    for (int i = 0; i <= HeroTrialRankRewardType::SeasonReward; ++i) {
        tabs.push_back({FormatText("hero_trial_reward_rank_page_{0}", i)});
    }
    panel->tabs->Init(tabs, Bind<&HeroTrialRankRewardCtrl::ShowPage>(panel), page);
    // Asked after the tabs are set up, because OnRanks reads which tab is chosen.
    HeroTrialManager::Instance().LoadRanks(Bind<&HeroTrialRankRewardCtrl::OnRanks>(panel));
}

void HeroTrialRankRewardCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&HeroTrialRankRewardCtrl::End>(this));
}

void HeroTrialRankRewardCtrl::OnRanks(const JsonValue& reply) {
    ranks_ = GameUtil::GetServerJsonToData(reply, NetCall::HERO_TRIAL_LOAD_RANK_INFO);
    // Draws the tab that is chosen now, which may differ from the first one if the player switched
    // while waiting.
    ShowPage(tabs->Chosen());
}

void HeroTrialRankRewardCtrl::ShowPage(int page) {
    const bool isRanks =
        page == HeroTrialRankRewardType::GroupRank || page == HeroTrialRankRewardType::SeasonRank;
    rankPart->SetActive(isRanks);
    rewardPart->SetActive(!isRanks);
    const HeroTrialPlaces& places = HeroTrialManager::Instance().Places();
    switch (page) {
        case HeroTrialRankRewardType::GroupRank:
            return ShowRanks(ranks_.Get("groupRankInfo"), places.groupRank);
        case HeroTrialRankRewardType::SeasonRank:
            return ShowRanks(ranks_.Get("seasonRankInfo"), places.seasonRank);
        case HeroTrialRankRewardType::GroupReward:
            return ShowBands(RankType::HeroTrialGroupRank, page);
        // Takes SeasonReward, the one page that the cases above leave.
        default:
            return ShowBands(RankType::HeroTrialSeasonRank, page);
    }
}

void HeroTrialRankRewardCtrl::ShowRanks(const JsonValue& rows, int myRank) {
    myRankLab->SetText(myRank < 1 ? LanguageTool::GetText("operate_not_rank") : std::to_string(myRank));
    rankGrid->Owner()->DestroyChildren(true);
    ForEachEntry(rows, [this](const JsonValue& json) {
        ArenaRankData data;
        data.Init(json);
        // Set after Init, so that the trial's score is the value with which the row is drawn.
        data.Value = json.Get("score").GetLong();
        SceneObject* cell = rankCell->Copy(rankGrid->Owner());
        cell->SetActive(true);
        auto* row = cell->Get<RankItemCtrl>();
        row->Init(data);
        row->ItemDel = Bind<&RankItemCtrl::ShowPlayer>(row);
    });
    // The cells are laid out before the view measures them again; otherwise it would scroll back
    // by the bounds of the former list.
    rankGrid->Reposition();
    rankView->InvalidateBounds();
    rankView->ResetPosition();
}

void HeroTrialRankRewardCtrl::ShowBands(int rankType, int page) {
    // The page number picks the rule text: page 1 uses hero_trial_rule_1, page 3 uses
    // hero_trial_rule_3.
    ruleLab->SetTextKey(FormatText("hero_trial_rule_{0}", page));
    RankingRewardItem::ShowAll(*bandGrid, *bandCell, rankType);
    bandView->InvalidateBounds();
    bandView->ResetPosition();
}

}  // namespace lordward
