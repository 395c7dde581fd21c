// The wheels of fortune: their prizes, and when the player can get other prizes for nothing. The server
// draws; the window only shows where the wheel stops.
#pragma once

#include <algorithm>
#include <cstdint>
#include <map>
#include <vector>

#include "config/value_lists.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

namespace lordward {

class JsonValue;

struct TurntableType {
    enum Id : int { Normal = 1, Senior = 2 };
};

// A prize of a wheel.
struct TurntableData {
    int gear = 0;  // the number by which the server names the prize
    int type = 0;
    int rewardNum = 0;
    bool isBest = false;  // the prize shines
};

class LuckeyTurntableManager : public ISingletonManager<LuckeyTurntableManager>, public IBaseManager {
  public:
    std::int64_t NextRefreshTime = 0;
    int DrawCount = 0;

    void Init() override;
    void Clear() override { turntableData_.clear(); }

    const std::vector<TurntableData>& GetTurnableDataByType(int type) { return turntableData_[type]; }
    // The price of one turn, or of ten. Empty where the settings have none.
    static const CostList& GetCost(int type, int count);
    static bool CanPay(int type);
    bool IsShowRedPoint() const { return CanPay(TurntableType::Normal) || CanPay(TurntableType::Senior); }
    bool IsRecvBoxReward(int id) const { return std::ranges::count(boxRecvInfo_, id) > 0; }

  private:
    void UpdateTurntableData(const JsonValue& push);
    void UpdateTurntableBoxData(const JsonValue& data);
    void UpdateTurntableLog(const JsonValue& push);

    std::map<int, std::vector<TurntableData>> turntableData_;
    std::vector<int> boxRecvInfo_;
};

}  // namespace lordward
