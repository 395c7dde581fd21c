// What the windows of every battle ask of other features; what differs by its kind is asked of ModeView. The
// features fill it in at start-up; until then the defaults answer.
#pragma once

#include <vector>

#include "ui/items/reward.h"

namespace lordward {

// Tells the player so.
void NotOpenYet();

struct BattleViewHooks {
    // What a film brings after a battle, by its kind.
    std::vector<Reward> (*filmRewards)(int kind) = [](int) { return std::vector<Reward>(); };

    // Comments of other players that float over the battle.
    bool (*showsComments)() = [] { return false; };
    void (*openComments)() = &NotOpenYet;
    void (*openHeroes)() = &NotOpenYet;  // those of the player

    bool (*isGuideOn)() = [] { return false; };  // the tutorial isn't over
    bool (*isMainTaskComplete)() = [] { return false; };
    void (*showKilledWildBoss)() = [] {};  // if one was killed meanwhile
};

inline BattleViewHooks battleViewHooks;

}  // namespace lordward
