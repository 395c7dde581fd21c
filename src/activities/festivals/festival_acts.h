// The festivals that run for a time: each has an id, by which the server tells of the player's part in it.
#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "ui/items/reward.h"

namespace lordward {

struct OperateEvenType {
    enum Id : int { DiamondTurntable = 505, HappyLottery = 506, LuckyRollActivity = 508 };
};

// Something to be won, and which of its rewards the player has, counted from 1.
struct FestivalTargets {
    int Gear = 0;
    std::vector<Reward> rewardItem;
    std::vector<int> receiveInfo;
};

// A prize that multiplies what a turn has cost.
struct FestivalPrize {
    int gear = 0;
    float odds = 0;
};

struct FestivalActReceiveState {
    // What the object lacks stays as it was.
    void Init(const JsonValue& json);

    int EventId = 0;  // 0: the server has told nothing
    std::int64_t BeginTime = 0, EndTime = 0;
    int CurrentValue = 0;
    int Money = 0;  // recharged since it began, in diamonds
    int finishCount = 0;
    std::vector<FestivalTargets> targets;
    std::vector<FestivalPrize> turntableInfo;
    std::vector<int> costList;  // of the first purchase, the second …
};

class FestivalActs : public ISingletonManager<FestivalActs>, public IBaseManager {
  public:
    static constexpr const char* UPDATE = "festival_update";

    void Init() override;
    void Clear() override { festivals_.clear(); }

    void LoadFestival(SystemDelegate::NetDelegate success = nullptr) const;
    // One that was never told of reads as closed.
    const FestivalActReceiveState& GetFestivalAct(int eventId) const;
    // Also in its last second.
    bool CheckFestivalActOpen(int eventId) const;

  private:
    void OnLoad(const JsonValue& push);

    std::map<int, FestivalActReceiveState> festivals_;
};

}  // namespace lordward
