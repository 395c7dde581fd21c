// The cards with a reward every day: one lasts for a month, one for ever.
#pragma once

#include <cstdint>

namespace lordward {

class JsonValue;

class RechargeCards {
  public:
    // Each of these replaces the known card; null means that the player has none.
    void InitMonthCardInfo(const JsonValue& card);
    void InitLifeCardInfo(const JsonValue& card);

    bool IsOwnMonthCard() const;
    // The days that the month card still lasts.
    int GetMonthCardResidue() const;
    bool IsTodayGetMonthCardReward() const { return isMonthCardTaken_; }
    bool IsOwnLifeCard() const { return hasLifeCard_; }
    bool IsTodayGetLifeCardReward() const { return isLifeCardTaken_; }

  protected:
    void Clear();

  private:
    std::int64_t monthCardEnd_ = 0;
    bool isMonthCardTaken_ = false;
    bool hasLifeCard_ = false, isLifeCardTaken_ = false;
};

}  // namespace lordward
