// The gifts for recharges: all of them, and those that the player has reached.
#pragma once

#include <map>
#include <vector>

#include "foundation/system_delegate.h"
#include "player/pay_event_info.h"

class PayEventEntity;

namespace lordward {

class PayEvents {
  public:
    using Infos = std::vector<PayEventInfo>;

    void UpdatePayEventInfo(const JsonValue& list, PayEvent event);
    // None until the server has sent them.
    const Infos* GetPayEventInfos(PayEvent event) const;
    const PayEventInfo* GetPayEvent(PayEvent event, int id) const;
    // The gift to show: the first one that isn't taken or was taken today, else the last one.
    const PayEventInfo* GetCurrentPayEvent(PayEvent event) const;
    const std::vector<const PayEventEntity*>& GetCurPayEvent(PayEvent event) const;

  protected:
    void Init();
    void Clear();

  private:
    std::map<PayEvent, std::vector<const PayEventEntity*>> rows_;
    std::map<PayEvent, Infos> infos_;
};

}  // namespace lordward
