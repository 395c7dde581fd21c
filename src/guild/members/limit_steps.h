// The limits that a guild sets for those who want to join, one step up or down. Past an end they go on at the
// other.
#pragma once

#include <cstdint>

namespace lordward {

int NextLevelLimit(int limit, bool isMore);
// Large powers change by larger steps.
std::int64_t NextSwordLimit(std::int64_t limit, bool isMore);

}  // namespace lordward
