#pragma once

#include <cstdint>

namespace lordward {

// The full health of a boss grows with the square of its level.
std::int64_t BossHealth(std::int64_t base, int level);

}  // namespace lordward
