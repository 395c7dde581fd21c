#pragma once

#include <string>

namespace lordward {

class JsonValue;

// The last winners on a wheel and their prizes, a line for each.
std::string TextOfWinners(const JsonValue& log);

}  // namespace lordward
