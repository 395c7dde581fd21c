// What the windows of every battle ask of other features. What differs by the kind of battle stands in
// ModeView. The features fill in the hooks at start-up; until then the defaults answer.
#pragma once

#include <vector>

#include "ui/items/reward.h"

namespace lordward {

// Tells the player that a feature isn't open yet.
void NotOpenYet();

struct BattleViewHooks {
    // The rewards for a film after a battle, by the film's kind.
    std::vector<Reward> (*filmRewards)(int kind) = [](int) { return std::vector<Reward>(); };

    // Whether comments of other players fly over the battle; and opens the window for writing one.
    bool (*showsComments)() = [] { return false; };
    void (*openComments)() = &NotOpenYet;
    void (*openHeroes)() = &NotOpenYet;  // opens the list of the player's heroes

    bool (*isGuideOn)() = [] { return false; };  // the tutorial isn't over
    bool (*isMainTaskComplete)() = [] { return false; };
    void (*showKilledWildBoss)() = [] {};  // the wild boss that was killed meanwhile, if any
};

inline BattleViewHooks battleViewHooks;

}  // namespace lordward
