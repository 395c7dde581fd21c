/*
 * Holds the prize table and the state of the current round, and works out limits and prices from
 * them. The state changes through the server's pushes: UpdateHappyLotteryInfo stores the lists and
 * then fires an event, on which listeners read them back through the getters. Log entries are
 * passed on without being stored.
 */
#include "shop/lottery/happy_lottery_mgr.h"

#include <cmath>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/load_table.h"
#include "engine/core/boxed.h"
#include "engine/core/checked.h"
#include "foundation/json_utility.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "game_config_happy_lottery.pb.h"
#include "net/codes/shop.h"
#include "net/net_cmd_manager.h"

namespace lordward {

template class ISingletonManager<HappyLotteryMgr>;

void HappyLotteryMgr::Init() {
    Clear();
    // The index holds pointers into the loaded table and owns nothing, so the table has to stay in
    // place while they are used.
    for (const auto& row : LoadTable<GameConfigHappyLottery>().root()) rows_[row.Id()] = &row;
    NetCmdManager::Register(NetCall::ON_UPDATE_LOTTERY_INFO,
                            Bind<&HappyLotteryMgr::UpdateHappyLotteryInfo>(this));
    NetCmdManager::Register(NetCall::ON_UPDATE_LOTTERY_LOG, [](const JsonValue& push) {
        QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_HAPPY_LOTTERY_LOG, {push.Get("data")});
    });
}

void HappyLotteryMgr::Clear() {
    rows_.clear();
    cells_.clear();
    opened_.clear();
    chosen_.clear();
    isLoaded_ = false;
}

void HappyLotteryMgr::UpdateHappyLotteryInfo(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    // A list that the push leaves out keeps its former content.
    const auto take = [&](const char* key, std::vector<int>& list) {
        if (data.HasKey(key)) JsonUtility::CopyJsonToIntList(data.Get(key), list);
    };
    take("lotteryInfo", cells_);
    take("pickUpInfo", opened_);
    take("chooseRewards", chosen_);
    // The state has to be complete before the event goes out, since listeners read it at once.
    isLoaded_ = true;
    QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_HAPPY_LOTTERY_INFO);
}

Reward HappyLotteryMgr::PrizeOf(int id) const {
    const HappyLotteryEntity* row = rows_.Get(id);
    return row && row->rewardinfo_size() > 0 ? Reward{row->rewardinfo(0).type(), row->rewardinfo(0).num()}
                                             : Reward();
}

// Level 1 always wants one prize, and so does a level without a setting. The result never exceeds
// the prizes that exist, or a choice could never be completed: a limit of 4 with 3 rows gives 3.
int HappyLotteryMgr::GetLimitSelectNum(int level) const {
    const int* limit = Find(GlobalConfig::Instance().happyLotteryRewardCount, level);
    const auto there =
        std::ranges::count_if(rows_, [level](const auto& entry) { return entry.second->Level() == level; });
    const int wanted = limit && level != 1 ? *limit : 1;
    return std::min(wanted, static_cast<int>(there));
}

int HappyLotteryMgr::CoveredCount() const {
    const std::vector<int>& count = GlobalConfig::Instance().happyLotteryGridCount;
    const int cards = count.empty() ? int(cells_.size()) : count[0];
    return std::max(cards - int(opened_.size()), 0);
}

Reward HappyLotteryMgr::SingleCost() {
    const CostList& cost = GlobalConfig::Instance().happyLotterySingleCost;
    return cost.empty() ? Reward() : Reward{cost[0].Type(), cost[0].Num()};
}

// The special rate holds only while no card is open, and fractions are rounded up. At 10 a card, 9
// cards and a rate of 0.75, the price is 67.5 and becomes 68; after one card is opened, it is 8 *
// 10 = 80.
Reward HappyLotteryMgr::CostOfAll() const {
    const float rate = opened_.empty() ? GlobalConfig::Instance().happyLotteryAllCostRate : 1;
    Reward cost = SingleCost();
    const float price = static_cast<float>(cost.num * CoveredCount()) * rate;
    cost.num = static_cast<std::int64_t>(std::ceil(price));
    return cost;
}

}  // namespace lordward
