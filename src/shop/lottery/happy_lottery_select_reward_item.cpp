/*
 * Lets the player pick prizes of one level and keeps the choice until it is read. InitBase must
 * come first: it sets the level and fills prizes_, whose order ties each cell in the grid to a
 * prize id. A click changes chosen_ and then redraws the marks and the count.
 */
#include "shop/lottery/happy_lottery_select_reward_item.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "happy_lottery_entity.pb.h"
#include "items/cells/knapsack_item_ctr.h"
#include "shop/lottery/happy_lottery_mgr.h"
#include "ui/items/reward_grid.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HappyLotterySelectRewardItem);

void HappyLotterySelectRewardItem::InitBase(int level) {
    const HappyLotteryMgr& lottery = HappyLotteryMgr::Instance();
    level_ = level;
    prizes_.clear();
    chosen_.clear();
    std::vector<Reward> rewards;
    for (const auto& [id, row] : lottery.GetHappyLotteryConfigs()) {
        if (row->Level() != level) continue;
        prizes_.push_back(id);
        rewards.push_back(lottery.PrizeOf(id));
    }
    ShowRewards(*rewardGrid, rewards);
    // Cell i, rewards[i] and prizes_[i] have to stand for the same prize, so the grid must hold
    // its cells in the order of the rewards, and no more of them.
    const auto cells = rewardGrid->Owner()->GetAllBelow<KnapsackItemCtr>();
    for (std::size_t i = 0; i < cells.size(); ++i) {
        cells[i]->Init(rewards[i].type, rewards[i].num, 1,
                       Bind(this, [this, place = static_cast<int>(i)] { OnClickItem(place); }));
        cells[i]->SetClickStatus(true, true);  // a longer press shows the prize's description
        cells[i]->SetClickShowDes(false, false);
    }
    ShowChosen();
}

// A level without prizes has a limit of 0 and is complete from the start.
bool HappyLotterySelectRewardItem::IsComplete() const {
    return static_cast<int>(chosen_.size()) >= HappyLotteryMgr::Instance().GetLimitSelectNum(level_);
}

// There is only one first prize: another choice replaces it.
void HappyLotterySelectRewardItem::OnClickItem(int place) {
    const int id = prizes_[place];
    if (level_ == 1) {
        chosen_ = {id};
    } else if (std::erase(chosen_, id) == 0) {
        if (IsComplete()) {
            WeakTipCtrl::CreateTip("lottery_select_reward_max_dlg");
        } else {
            chosen_.push_back(id);
        }
    }
    ShowChosen();
}

void HappyLotterySelectRewardItem::ShowChosen() {
    const auto cells = rewardGrid->Owner()->GetAllBelow<ItemCell>();
    for (std::size_t i = 0; i < cells.size() && i < prizes_.size(); ++i) {
        cells[i]->SetSelectState(std::ranges::count(chosen_, prizes_[i]) > 0);
    }
    rewardTitle->SetText(FormatText("{0}  {1}/{2}",
                                    LanguageTool::GetText(FormatText("lottery_reward_level_{0}", level_)),
                                    chosen_.size(), HappyLotteryMgr::Instance().GetLimitSelectNum(level_)));
}

}  // namespace lordward
