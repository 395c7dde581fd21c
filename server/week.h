// Weeks and nights on the server's wall clock, from Monday to Sunday.
#pragma once

#include <cstdlib>

#include "server/world.h"

namespace lordward::server {

// When this week began.
inline std::int64_t Monday(const World& world) { return world.NextDay() - world.Weekday() * day; }

// Whether two beginnings of a week are those of the same week. Summer time moves them by an hour.
inline bool IsSameWeek(std::int64_t monday, std::int64_t other) { return std::abs(monday - other) < day; }

inline bool IsThisWeek(const World& world, std::int64_t monday) { return IsSameWeek(monday, Monday(world)); }

// How many midnights have passed since `nextDay`, a midnight that was still to come when it was saved.
inline std::int64_t NightsPassed(const World& world, std::int64_t nextDay) {
    return (world.NextDay() - nextDay + day / 2) / day;
}

// Whether `nextDay` has passed, a midnight that was still to come when it was saved. When summer time ends,
// midnight comes an hour later: that hour is no new day.
inline bool IsDayOver(const World& world, std::int64_t nextDay) { return world.NextDay() > nextDay + hour; }

}  // namespace lordward::server
