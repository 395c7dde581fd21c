#pragma once

#include <string>

namespace lordward {

// The name of a file that each player has a copy of.
std::string FileOfPlayer(const std::string& prefix);

// Makes a name with ids in it safe for files: ids come from the server, and must not lead to another folder.
std::string WithoutFolders(std::string name);

}  // namespace lordward
