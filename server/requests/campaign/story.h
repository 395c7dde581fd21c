#pragma once

#include <cstdint>

#include "server/json.h"

namespace lordward::server {

// Whether a wave of the story was won. Its full number is that of its chapter with two digits of its own.
bool HasWonWave(const Json& player, std::int64_t wave);

}  // namespace lordward::server
