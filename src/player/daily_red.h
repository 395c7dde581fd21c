// Tabs that have a red dot until the player has opened them once today. This device remembers which were
// opened:
//
//     DailyRed red{"shop_daily_red_"};
//     red.Load();
//     if (!red.IsClicked(tabId)) ...
#pragma once

#include <optional>
#include <string>

#include "shop_daily_red_entity.pb.h"

namespace lordward {

class DailyRed {
  public:
    explicit DailyRed(std::string prefix) : prefix_(std::move(prefix)) {}

    // Reads the player's record once; on a new day it begins empty.
    void Load();
    void Clear() { record_.reset(); }
    bool IsClicked(int tabId) const;
    void SetClick(int tabId);

  private:
    std::string prefix_;
    std::optional<ShopDailyRedEntity> record_;
};

}  // namespace lordward
