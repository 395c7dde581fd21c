#include "net/player_file.h"

#include <algorithm>

#include "net/hooks.h"
#include "net/session_manager.h"

namespace lordward {

// The ids come from the server: nothing in them may lead to another folder.
std::string FileOfPlayer(const std::string& prefix) {
    std::string name = prefix + SessionManager::GetInstance().GetLoginId() + netHooks.playerId();
    std::replace_if(
        name.begin(), name.end(), [](char c) { return c == '/' || c == '\\'; }, '_');
    return name;
}

}  // namespace lordward
