// What the chat and the lists of players ask of the features above them. Those features fill in the hooks at
// start-up.
#pragma once

namespace lordward {

struct ChatInfoHyperLink;

struct SocialHooks {
    // The player has tapped a line of the chat in which somebody asks for help with a star task.
    void (*openSharedTask)(const ChatInfoHyperLink& line) = [](const ChatInfoHyperLink&) {};
    // Whether the player is in a team's room.
    bool (*isInTeam)() = [] { return false; };
};

inline SocialHooks socialHooks;

}  // namespace lordward
