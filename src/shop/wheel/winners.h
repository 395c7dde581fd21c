#pragma once

#include <string>

namespace lordward {

class JsonValue;

// Who has won what on a wheel, a line for each.
std::string TextOfWinners(const JsonValue& log);

}  // namespace lordward
