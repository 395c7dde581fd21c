#pragma once

#include <cstdint>

namespace lordward {

class JsonValue;

// The events that reward recharges: one for the first recharge, and one for the sum of all.
enum class PayEvent { FIRST_RECHARGE = 1, ADD_RECHARGE = 2 };

// A gift of one of these events that the player has reached.
struct PayEventInfo {
    PayEvent eventType{};
    int id = 0;
    std::int64_t time = 0;
    int status = 0;  // 0: not taken yet

    void Load(PayEvent event, const JsonValue& json);
};

}  // namespace lordward
