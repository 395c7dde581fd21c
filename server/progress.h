#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// Brings the player's counters and his main-line task up to what he has reached. Gives the counters that
// have changed: [{"taskId", "taskValue"}].
Json MeasureProgress(const World& world, Json& player);

// What a request that succeeded means for the player's tasks, with the pushes about it.
void CountDeed(Session& session, int code, const Json& in, Reply& out);

// How far a kind of progress, or a task of the day, is by now.
std::int64_t ProgressOf(const Json& list, std::int64_t id);

// The hours of this day in which stamina is given.
Json StaminaGifts(const World& world);

}  // namespace lordward::server
