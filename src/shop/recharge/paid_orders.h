// Payments that the game server has credited. The server repeats each of them until the client confirms it.
// The player is shown what he got at once, or when the next scene is there.
#pragma once

#include <set>
#include <string>
#include <vector>

#include "foundation/base_manager.h"
#include "foundation/json_value.h"
#include "foundation/singleton_manager.h"

namespace lordward {

class PaidOrders : public ISingletonManager<PaidOrders>, public IBaseManager {
  public:
    void Init() override;
    void Clear() override;

  private:
    void OnPaid(const JsonValue& message);
    void ShowAll();

    std::set<std::string> heard_;
    std::vector<JsonValue> unseen_;
};

}  // namespace lordward
