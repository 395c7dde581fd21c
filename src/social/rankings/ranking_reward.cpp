/*
 * Shows the rewards of a ranking: its bands of places, and the player's own place with what it
 * earns. CreateByType opens the panel, and Init sets the texts and has ShowAll make one row for
 * each band. Both the bands and the player's own rewards come from RankManager, so its Init must
 * have run before.
 */
#include "social/rankings/ranking_reward.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "rank_reward_entity.pb.h"
#include "social/rank_manager.h"
#include "ui/controls/rank_row.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(RankingRewardItem);
REGISTER_COMPONENT(RankingReward);

void RankingRewardItem::SetInfo(const RankRewardEntity& band) {
    SetInfo(band.RankStart(), band.RankEnd(), RewardsOf(band.RewardInfo()));
}

void RankingRewardItem::SetInfo(int first, int last, const std::vector<Reward>& rewards) {
    const bool isOne = first == last;
    const std::string text =
        isOne ? LanguageTool::GetText("rank_format", first) : FormatText("{0}-{1}", first, last);
    // Written here as well because a row without a medal skips ShowPlace. A single place uses the
    // translated format, a range reads like "4-10".
    rankLab->SetText(text);
    if (medal) ShowPlace(*medal, *rankLab, isOne ? first : 0, text);
    ShowRewards(*grid, rewards, 0.7f);
}

void RankingRewardItem::ShowAll(Grid& list, SceneObject& cell, int rankType) {
    // The old rows go first, so the template cell must not lie below the list, or it would be gone
    // before it is copied.
    list.Owner()->DestroyChildren(true);
    for (const RankRewardEntity* band : RankManager::Instance().GetRankRewardListByType(rankType)) {
        SceneObject* row = cell.Copy(list.Owner());
        row->SetActive(true);
        row->Get<RankingRewardItem>()->SetInfo(*band);
    }
    list.Reposition();
}

RankingReward* RankingReward::CreateByType(int type, int myRank, int highRank, bool isShowHigh) {
    auto* panel = UIComponent::Create<RankingReward>(PATH);
    panel->Init(type, myRank);
    // Hides the label's parent, and with it whatever else stands in that line.
    panel->bestLab->Owner()->Parent()->SetActive(isShowHigh);
    panel->bestVal->SetText(std::to_string(highRank));
    return panel;
}

void RankingReward::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&RankingReward::End>(this));
    BindClick(closeZone, Bind<&RankingReward::End>(this));
}

void RankingReward::Init(int type, int myRank) {
    const bool isCloister = type == RankType::Reincarnation;
    // Reincarnation has texts of its own. Other rankings build the keys from their number, such as
    // "ranking_desc_type_3", so a new ranking needs texts under these keys.
    descLab->SetTextKey(isCloister ? "lost_cloister_des" : FormatText("ranking_desc_type_{0}", type));
    bestLab->SetTextKey(isCloister ? "lost_cloister_max_round" : "top_rank");
    rewardLab->SetTextKey(isCloister ? "lost_cloister_ranking_reward"
                                     : FormatText("rank_{0}_ranking_reward", type));
    myRankVal->SetText(myRank < 1 ? LanguageTool::GetText("none_rank") : std::to_string(myRank));
    RankingRewardItem::ShowAll(*bandGrid, *cell, type);
    // A place outside the bands, such as 51 where the last band ends at 50, gives an empty list of
    // rewards.
    ShowRewards(*rewardGrid, RewardsOf(RankManager::Instance().GetRankReward(type, myRank)), 0.7f);
}

}  // namespace lordward
