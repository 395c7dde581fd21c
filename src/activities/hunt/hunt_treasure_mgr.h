// The treasure hunts. There are two, each with tables, keys and points of its own:
//
//     if (HuntTreasureMgr::Of(hunt).IsOpen()) ...
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <vector>

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/system_delegate.h"
#include "ui/items/reward.h"

class TreasurehuntExchangeEntity;
class TreasurehuntTaskEntity;

namespace lordward {

// The player's progress in a hunt.
struct HuntTreasureInfo {
    std::map<int, int> taskInfo;   // counts by the kind of task
    std::vector<int> receiveInfo;  // tasks whose rewards were taken
    int score = 0;
    std::map<int, int> exchangeInfo;  // number of exchanges made, by exchange
};

class HuntTreasureMgr : public IBaseManager {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;
    using Tasks = std::vector<const TreasurehuntTaskEntity*>;

    enum Number { First = 0, Second = 1 };
    static HuntTreasureMgr& Of(int number);

    void Init() override;
    void Clear() override;

    std::int64_t beginTime = 0, endTime = 0;
    // Whether the hunt is on now, and open at the player's level.
    bool IsOpen() const;
    int Function() const;

    void Load(NetDelegate success, NetDelegate fail = nullptr) const;
    // Searches once or ten times.
    void Call(int count, NetDelegate success) const;
    void TakeReward(int taskId, NetDelegate success) const;
    void Exchange(int id, NetDelegate success) const;
    // The found items in the reply to Call.
    std::vector<Reward> FoundIn(const JsonValue& reply) const;

    // The price of one search, or of ten; none where the settings have no price.
    Reward CallInfo(int count) const;
    int ScorePerCall() const;
    int GetScore() const { return info_ ? info_->score : 0; }
    // The tasks of a page, in the order in which they are shown.
    Tasks GetTaskList(int tab) const;
    int GetCount(const TreasurehuntTaskEntity& task) const;
    bool IsReceiveReward(int taskId) const;
    bool IsCanReceive(const TreasurehuntTaskEntity& task) const;
    const RowIndex<int, const TreasurehuntExchangeEntity*>& GetExchangeList() const { return exchanges_; }
    int GetExchangeCount(int id) const;
    bool IsCanExchange(const TreasurehuntExchangeEntity& row) const;

    enum Tab { Search = 1, Rewards = 2, TaskPage = 3, ExchangePage = 4 };
    bool IsTabRed(int tab) const;
    bool IsHuntTreasureRed() const;

  private:
    explicit HuntTreasureMgr(int number) : number_(number) {}
    int Code(int ofFirst) const { return ofFirst + 10 * number_; }
    void InitTime(const JsonValue& window);
    void LoadInfo(const JsonValue& push);
    void LoadDetailInfo(const JsonValue& push);
    bool HasReward(int tab) const;

    int number_;
    RowIndex<int, RowIndex<int, const TreasurehuntTaskEntity*>> tasks_;  // by page
    RowIndex<int, const TreasurehuntExchangeEntity*> exchanges_;
    std::optional<HuntTreasureInfo> info_;
};

}  // namespace lordward
