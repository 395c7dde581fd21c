/*
 * Fills a reached gift from JSON; the event comes from the caller, not from the data.
 */
#include "player/pay_event_info.h"

#include "foundation/json_value.h"

namespace lordward {

void PayEventInfo::Load(PayEvent event, const JsonValue& json) {
    eventType = event;
    id = json.Get("id").GetInt();
    time = json.Get("time").GetLong();
    status = json.Get("status").GetInt();
}

}  // namespace lordward
