// What the chat and the lists of players ask of the features above them, which fill this in at start-up.
#pragma once

namespace lordward {

struct ChatInfoHyperLink;

struct SocialHooks {
    // Somebody asks in the chat for help with his star task, and the player has tapped that.
    void (*openSharedTask)(const ChatInfoHyperLink& line) = [](const ChatInfoHyperLink&) {};
    // The player is in a team's room.
    bool (*isInTeam)() = [] { return false; };
};

inline SocialHooks socialHooks;

}  // namespace lordward
