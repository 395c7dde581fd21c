#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// Brings the player's counters and his main-line task up to date. Returns the counters that have changed:
// [{"taskId", "taskValue"}].
Json MeasureProgress(const World& world, Json& player);

// Counts a successful request for the player's tasks, and pushes the changes to his client.
void CountDeed(Session& session, int code, const Json& in, Reply& out);

// The present value of a counter, or of a daily task.
std::int64_t ProgressOf(const Json& list, std::int64_t id);

// The hours of this day in which the player can claim stamina.
Json StaminaGifts(const World& world);

}  // namespace lordward::server
