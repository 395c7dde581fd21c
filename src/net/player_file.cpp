/*
 * Builds the name of a player's file from a prefix, the login id and the player's id; "a/b"
 * becomes "a_b", so no id can lead into another folder.
 */
#include "net/player_file.h"

#include <algorithm>

#include "net/hooks.h"
#include "net/session_manager.h"

namespace lordward {

std::string FileOfPlayer(const std::string& prefix) {
    return WithoutFolders(prefix + SessionManager::GetInstance().GetLoginId() + netHooks.playerId());
}

std::string WithoutFolders(std::string name) {
    std::ranges::replace_if(
        name, [](char c) { return c == '/' || c == '\\'; }, '_');
    return name;
}

}  // namespace lordward
