/*
 * Fills one reward row of the recharge window with its title, its rewards and a mark if it was
 * taken.
 */
#include "shop/pay_events/pay_event_reward_item.h"

#include "config/language_tool.h"
#include "pay_event_entity.pb.h"
#include "player/player_manager.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(PayEventRewardItem);

void PayEventRewardItem::Init(const PayEventEntity& row, int index) {
    constexpr std::size_t shown = 2;
    itemTitle->SetText(LanguageTool::GetText("pay_event_reward_item_desc", index + 1));
    // Any type other than 0 counts as the sum of recharges.
    const PayEvent event = row.Type() == 0 ? PayEvent::FIRST_RECHARGE : PayEvent::ADD_RECHARGE;
    const PayEventInfo* state = PlayerManager::Instance().GetPayEvent(event, row.Id());
    gotItem->SetActive(state && state->status > 0);
    std::vector<Reward> rewards = RewardsOf(row.rewardinfo());
    // Resizing only longer lists matters, as a shorter one would be padded with empty rewards.
    if (rewards.size() > shown) rewards.resize(shown);
    ShowRewards(*rewardGrid, rewards);
}

}  // namespace lordward
