/*
 * Keeps the state of both hunts and answers what the player can do in them. Init indexes the table
 * rows and registers the handlers through which the server fills the times and info_. The request
 * methods only send; progress changes when a push reaches LoadDetailInfo. Until the first such
 * push info_ is empty, and the queries then report zero counts and nothing to take or exchange.
 * The red marks are built on these same queries.
 */
#include "activities/hunt/hunt_treasure_mgr.h"

#include <algorithm>
#include <array>
#include <sstream>

#include "activities/records/take.h"
#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "game_config_treasurehunt_exchange.pb.h"
#include "game_config_treasurehunt_task.pb.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "net/game_manager.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

namespace {

// An exchange with this many RemainingTimes has no limit. ShowExchange in the panel compares with
// the same number, so the two must change together.
constexpr int endless = 99999;

}  // namespace

HuntTreasureMgr& HuntTreasureMgr::Of(int number) {
    // Both hunts are built on the first call and live until the program ends. A number other than
    // First gives the second one.
    static HuntTreasureMgr first(First), second(Second);
    return number == First ? first : second;
}

void HuntTreasureMgr::Init() {
    using H = HuntTreasureMgr;
    Clear();
    const std::string suffix = number_ == First ? "" : "2";
    for (const auto& row :
         LoadTable<GameConfigTreasurehuntTask>("GameConfigTreasurehuntTask" + suffix).root()) {
        // The indexes keep the addresses of the table's rows and not copies, so the loaded table
        // has to outlive them.
        tasks_[row.Tab()][row.Id()] = &row;
    }
    const std::string exchanges = "GameConfigTreasurehuntExchange" + suffix;
    for (const auto& row : LoadTable<GameConfigTreasurehuntExchange>(exchanges).root()) {
        exchanges_[row.Id()] = &row;
    }
    GameManager::OnSyncValue("treasurehunt" + suffix, Bind<&H::InitTime>(this));
    // Code adds 10 to the command number for the second hunt, so the two instances register under
    // different commands.
    NetCmdManager::Register(Code(NetCall::ON_LOAD_HUNT_TREASURE_INFO), Bind<&H::LoadInfo>(this));
    NetCmdManager::Register(Code(NetCall::ON_LOAD_HUNT_TREASURE_DETAIL_INFO), Bind<&H::LoadDetailInfo>(this));
    NetCmdManager::Register(Code(NetCall::ON_UPDATE_HUNT_TREASURE_DETAIL_INFO),
                            Bind<&H::LoadDetailInfo>(this));
}

void HuntTreasureMgr::Clear() {
    tasks_.clear();
    exchanges_.clear();
    info_.reset();
}

// "begin,end"; anything else changes nothing.
void HuntTreasureMgr::InitTime(const JsonValue& window) {
    std::int64_t begin = 0, end = 0;
    char comma = 0;
    // The fields are written only after both numbers and the comma were read, so a text that
    // breaks off can't leave a new begin beside an old end.
    if (!(std::istringstream(window.GetString()) >> begin >> comma >> end) || comma != ',') return;
    beginTime = begin;
    endTime = end;
}

void HuntTreasureMgr::LoadInfo(const JsonValue& push) {
    Take(push.Get("data"), "beginTime", beginTime);
    Take(push.Get("data"), "endTime", endTime);
}

// Serves both the full load and later updates, so a push may carry only some of the lists. A count
// list that is absent leaves its old counts as they were.
void HuntTreasureMgr::LoadDetailInfo(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    if (!info_) info_.emplace();
    const auto readCounts = [&](const char* list, const char* key, std::map<int, int>& counts) {
        if (!data.HasKey(list)) return;
        Refill(counts, data.Get(list), [key](auto& filled, const JsonValue& entry) {
            filled[entry.Get(key).GetInt()] = entry.Get("count").GetInt();
        });
    };
    readCounts("taskInfo", "taskType", info_->taskInfo);
    readCounts("exchangeInfo", "id", info_->exchangeInfo);
    Take(data, "receiveInfo", info_->receiveInfo);
    Take(data, "score", info_->score);
}

int HuntTreasureMgr::Function() const {
    return number_ == First ? WndType::HuntTreasure : WndType::HuntTreasure2;
}

bool HuntTreasureMgr::IsOpen() const {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    // Both ends belong to the hunt: with times of 100 and 200 it is on at 100 and at 200, but no
    // longer at 201.
    return beginTime <= now && now <= endTime && GotoFucManager::Instance().IsLevelFull(Function(), false);
}

void HuntTreasureMgr::Load(NetDelegate success, NetDelegate fail) const {
    Ask(Code(NetProtocol::ON_LOAD_HUNT_TREASURE_DETAIL_INFO), {}, std::move(success), std::move(fail));
}

void HuntTreasureMgr::Call(int count, NetDelegate success) const {
    Ask(Code(NetProtocol::ON_HUNT_TREASURE_CALL), {{"count", count}}, std::move(success));
}

void HuntTreasureMgr::TakeReward(int taskId, NetDelegate success) const {
    Ask(Code(NetProtocol::ON_HUNT_TREASURE_GET_REWARD), {{"taskId", taskId}}, std::move(success));
}

void HuntTreasureMgr::Exchange(int id, NetDelegate success) const {
    Ask(Code(NetProtocol::ON_HUNT_TREASURE_SCORE_EXCHANGE), {{"id", id}}, std::move(success));
}

// Picks the search's own command out of the reply and keeps the entries whose item type the
// knapsack manager knows. The result can therefore be shorter than the list that was sent, or
// empty.
std::vector<Reward> HuntTreasureMgr::FoundIn(const JsonValue& reply) const {
    std::vector<Reward> found;
    const JsonValue entry = NetReceiveManager::ExtractCommand(Code(NetCall::ON_HUNT_TREASURE_CALL), reply);
    ForEachEntry(entry.Get("data"), [&](const JsonValue& item) {
        const int type = item.Get("itemType").GetInt();
        if (KnapsackManager::Instance().GetItem_tab(type))
            found.push_back({type, item.Get("itemNum").GetLong()});
    });
    return found;
}

// A count other than 1 gets the price for ten. Only the first entry of a price list is used, and
// callers test num > 0 to learn whether there is a price.
Reward HuntTreasureMgr::CallInfo(int count) const {
    const GlobalConfig& config = GlobalConfig::Instance();
    const RewardList& cost = number_ == First
                                 ? (count == 1 ? config.treasurehuntCount1 : config.treasurehuntCount10)
                             : count == 1 ? config.treasurehunt2Count1
                                          : config.treasurehunt2Count10;
    return cost.empty() ? Reward() : Reward{cost[0].Type(), cost[0].Num()};
}

int HuntTreasureMgr::ScorePerCall() const {
    const GlobalConfig& config = GlobalConfig::Instance();
    return number_ == First ? config.treasurehuntIntegral : config.treasurehunt2Integral;
}

int HuntTreasureMgr::GetCount(const TreasurehuntTaskEntity& task) const {
    const int* count = info_ ? Find(info_->taskInfo, task.TaskType()) : nullptr;
    return count ? *count : 0;
}

bool HuntTreasureMgr::IsReceiveReward(int taskId) const {
    return info_ && std::ranges::count(info_->receiveInfo, taskId) > 0;
}

// The contains check matters for a target of 0: GetCount gives 0 for an unknown kind of task too,
// and that alone would pass the comparison.
bool HuntTreasureMgr::IsCanReceive(const TreasurehuntTaskEntity& task) const {
    return info_ && info_->taskInfo.contains(task.TaskType()) && GetCount(task) >= task.Target() &&
           !IsReceiveReward(task.Id());
}

HuntTreasureMgr::Tasks HuntTreasureMgr::GetTaskList(int tab) const {
    Tasks tasks;
    for (const auto& [id, row] : tasks_.Get(tab)) tasks.push_back(row);
    // Rewards that can be taken come first, then unfinished tasks, then those already taken, each
    // group by id. If task 1 is taken, 2 unfinished and 3 ready, their keys are (2,1), (1,2) and
    // (0,3), which gives the order 3, 2, 1.
    std::ranges::sort(tasks, {}, [this](const TreasurehuntTaskEntity* task) {
        const int group = IsReceiveReward(task->Id()) ? 2 : IsCanReceive(*task) ? 0 : 1;
        return std::pair(group, task->Id());
    });
    return tasks;
}

int HuntTreasureMgr::GetExchangeCount(int id) const {
    const int* count = info_ ? Find(info_->exchangeInfo, id) : nullptr;
    return count ? *count : 0;
}

bool HuntTreasureMgr::IsCanExchange(const TreasurehuntExchangeEntity& row) const {
    // With a limit of 5, a row is open after four exchanges and closed after five.
    return info_ && info_->score >= row.Integral() &&
           (row.RemainingTimes() == endless || GetExchangeCount(row.Id()) < row.RemainingTimes());
}

bool HuntTreasureMgr::HasReward(int tab) const {
    return std::ranges::any_of(GetTaskList(tab),
                               [this](const TreasurehuntTaskEntity* task) { return IsCanReceive(*task); });
}

// Takes the values of Tab, while HasReward takes the page number of the task table: Rewards (2)
// looks at page 1 and TaskPage (3) at page 2. A value outside the first three cases falls to the
// exchange check.
bool HuntTreasureMgr::IsTabRed(int tab) const {
    const Reward one = CallInfo(1);
    switch (tab) {
        case Search:
            // Both prices have to exist, but the player needs enough for a single search only.
            return IsOpen() && one.num > 0 && CallInfo(10).num > 0 &&
                   KnapsackManager::Instance().IsItemEnough(one.type, one.num);
        case Rewards:
            return HasReward(1);
        case TaskPage:
            return HasReward(2);
        default:
            return std::ranges::any_of(exchanges_,
                                       [this](const auto& row) { return IsCanExchange(*row.second); });
    }
}

bool HuntTreasureMgr::IsHuntTreasureRed() const {
    return std::ranges::any_of(std::array{Search, Rewards, TaskPage, ExchangePage},
                               [this](int tab) { return IsTabRed(tab); });
}

}  // namespace lordward
