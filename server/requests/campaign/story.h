#pragma once

#include <cstdint>

#include "server/json.h"

namespace lordward::server {

// Whether a wave of the story was won, by its full number: its chapter's, and two digits of its own.
bool HasWonWave(const Json& player, std::int64_t wave);

}  // namespace lordward::server
