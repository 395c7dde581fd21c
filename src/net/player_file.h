#pragma once

#include <string>

namespace lordward {

// The name of a file that each player has his own of.
std::string FileOfPlayer(const std::string& prefix);

}  // namespace lordward
