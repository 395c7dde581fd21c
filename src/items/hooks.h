// What items ask of the features above them, which set these functions at start-up. Until then they do
// nothing.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "ui/items/reward.h"

class GetPathEntity;

namespace lordward {

struct ItemHooks {
    // How often the wave that a way leads to can still be fought today; empty for ways that lead elsewhere.
    std::string (*fightsLeft)(const GetPathEntity& path) = [](const GetPathEntity&) { return std::string(); };
    // Called before a way is taken. Tells whether it leads to the campaign, and the items that sweeps there
    // are to count.
    void (*beforeWay)(bool toStory, const std::optional<std::vector<Reward>>& wanted) =
        [](bool, const std::optional<std::vector<Reward>>&) {};
    // For a player who lacks stamina: offerStamina shows the ways to it, sellStamina offers it to a player
    // who is about to fight.
    void (*offerStamina)() = [] {};
    void (*sellStamina)() = [] {};
    // Shows a hero that the player may not have yet.
    void (*previewHero)(int heroId) = [](int) {};
};

inline ItemHooks itemHooks;

}  // namespace lordward
