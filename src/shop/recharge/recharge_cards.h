// The cards that give something every day: one for a month, one for life.
#pragma once

#include <cstdint>

namespace lordward {

class JsonValue;

class RechargeCards {
  public:
    // Each replaces what was known; no value means no card.
    void InitMonthCardInfo(const JsonValue& card);
    void InitLifeCardInfo(const JsonValue& card);

    bool IsOwnMonthCard() const;
    // In whole days.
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
