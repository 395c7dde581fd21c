// Weeks and nights on the server's wall clock, from Monday to Sunday.
#pragma once

#include <cstdlib>

#include "server/world.h"

namespace lordward::server {

// When this week began.
inline std::int64_t Monday(const World& world) {
    constexpr std::int64_t day = 86400;
    return world.NextDay() - world.Weekday() * day;
}

// Whether this is the week that began then. Summer time moves its beginning by an hour.
inline bool IsThisWeek(const World& world, std::int64_t monday) {
    constexpr std::int64_t day = 86400;
    return std::abs(monday - Monday(world)) < day;
}

// How many midnights have passed from that one on, which was told as the next.
inline std::int64_t NightsPassed(const World& world, std::int64_t nextDay) {
    constexpr std::int64_t day = 86400;
    return (world.NextDay() - nextDay + day / 2) / day;
}

}  // namespace lordward::server
