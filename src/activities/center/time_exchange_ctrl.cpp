/*
 * Shows the offers of a limited exchange, each with its costs, rewards and remaining count. Init
 * stores the event and marks it as seen; ShowData then joins the event's targets with their
 * configured rows and fills one item per pair. A tap goes through BuyKnowingly, which is given the
 * request for the reward as its callback.
 */
#include "activities/center/time_exchange_ctrl.h"

#include "activities/activity_manager.h"
#include "activities/center/activity_pages.h"
#include "activities/event_ids.h"
#include "config/language_tool.h"
#include "foundation/qz_debug.h"
#include "heroes/ui/owned_hero.h"
#include "items/knapsack_manager.h"
#include "limit_exchange_entity.pb.h"
#include "ui/items/reward_grid.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(ExchangeItemCtrl);
REGISTER_COMPONENT(TimeExchangeCtrl);
SHOWS_ACTIVITY(Exchange, OperateEvenType::LimitTimeExchange, &OpenActivityPage<TimeExchangeCtrl>);
SHOWS_ACTIVITY(Exchange2, OperateEvenType::LimitTimeExchange2, &OpenActivityPage<TimeExchangeCtrl>);
SHOWS_ACTIVITY(Exchange3, OperateEvenType::LimitTimeExchange3, &OpenActivityPage<TimeExchangeCtrl>);

void ExchangeItemCtrl::Init(const LimitExchangeEntity& row, int made,
                            Callback<void(SceneObject*)> onExchange) {
    constexpr float cellScale = 0.72f;
    ShowCosts(*costGrid, RewardsOf(row.costinfo()), cellScale);
    ShowRewards(*rewardGrid, RewardsOf(row.rewardinfo()), cellScale);
    for (int i = 0; i < static_cast<int>(plushObj.size()); ++i) {
        // There is one sign fewer than there are costs: with three costs, signs 0 and 1 are shown
        // and the rest hidden.
        plushObj[i]->SetActive(i + 1 < row.costinfo_size());
    }
    const int left = row.Count() - made;
    remainLab->SetText(FormatText("{0} {1}/{2}", LanguageTool::GetText("remain_count"), left, row.Count()));
    // Exactly one of the two buttons is shown. The exchange needs both a remaining count and
    // enough items, so 5 allowed and 5 made leaves 0 and shows noBtn.
    const bool isPossible = left > 0 && KnapsackManager::Instance().IsCostEnough(row.CostInfo(), false);
    btn->SetActive(isPossible);
    noBtn->SetActive(!isPossible);
    BindClick(btn, std::move(onExchange));
}

void TimeExchangeCtrl::Init(int eventId) {
    eventId_ = eventId;
    head->Init(eventId);
    ActivityManager::Instance().SetSeen(eventId);
}

void TimeExchangeCtrl::ShowData() {
    const FestivalActReceiveState& state = ActivityManager::Instance().GetFestivalAct(eventId_);
    head->SetTimes(state.BeginTime, state.EndTime);
    std::vector<std::pair<const LimitExchangeEntity*, int>> exchanges;
    for (const FestivalTargets& target : state.targets) {
        // A target's gear serves as the id of its exchange row. Targets without a row are logged
        // and left out, so that no item is given a null row.
        const LimitExchangeEntity* row = ActivityManager::Instance().GetLimitExchange(target.Gear);
        if (row) exchanges.emplace_back(row, target.FinishCount);
        if (!row) QZDebug::LogCG(FormatText("no exchange {0}", target.Gear));
    }
    FillCells(ItemGrid, preItem, exchanges, [this](ExchangeItemCtrl& item, const auto& exchange) {
        // The reference is bound to the row itself and not to the pair in the local list, which
        // ends with this call. The row has to outlive the item's button.
        item.Init(*exchange.first, exchange.second, [event = eventId_, &row = *exchange.first] {
            BuyKnowingly(RewardsOf(row.rewardinfo()), [event, gear = row.Id()] {
                ActivityManager::Instance().GetActReward(event, gear, nullptr, nullptr);
            });
        });
    });
}

}  // namespace lordward
