#pragma once

#include <string>

namespace lordward {

// The name of a file that each player has his own of.
std::string FileOfPlayer(const std::string& prefix);

// For names with ids in them: those come from the server, and nothing in them may lead to another folder.
std::string WithoutFolders(std::string name);

}  // namespace lordward
