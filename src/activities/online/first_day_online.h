#pragma once

#include <vector>

#include "config/row_index.h"
#include "foundation/system_delegate.h"

class FirstDayOnlineRewardEntity;

namespace lordward {

// Gifts for the time that a player spends on a new server, while it is new.
class FirstDayOnline {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    double totalOnlineTime = 0;  // seconds

    const RowIndex<int, const FirstDayOnlineRewardEntity*>& GetFirstDayOnline() const { return gifts_; }
    bool IsShowFirstDayOnline() const;
    int OnlineMinutes() const { return static_cast<int>(totalOnlineTime) / 60; }
    bool IsFirstDayTaken(int gear) const;
    bool IsFirstDayOnlineRed() const;
    void TakeFirstDayReward(int gear, NetDelegate success);

  protected:
    void Init();
    void Clear();
    void UpdateInfo(const JsonValue& user);

  private:
    RowIndex<int, const FirstDayOnlineRewardEntity*> gifts_;
    std::vector<int> taken_;
};

}  // namespace lordward
