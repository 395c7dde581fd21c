// What battles between players ask of their windows, and of the features that they are fought for. Each
// feature fills in its own part at start-up; until then the defaults answer.
#pragma once

#include <string>

#include "foundation/json_value.h"

namespace lordward {

struct PvpHooks {
    // Ends the windows of a battle that is still shown, because another one comes.
    void (*closeWindows)() = [] {};
    void (*showResult)(bool isAttackWin, const JsonValue& rewards) = [](bool, const JsonValue&) {};

    // A battle begins: a search for opponents has found some.
    void (*onMatched)() = [] {};
    // The player's guild, empty for none; and the event that the server knows how the guild's battle has
    // ended.
    std::string (*guildId)() = [] { return std::string(); };
    void (*onGuildBattleReported)() = [] {};
    // Whether the time temple has no more waves today.
    bool (*isCampTrialOver)() = [] { return false; };
};

inline PvpHooks pvpHooks;

}  // namespace lordward
