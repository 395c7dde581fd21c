// What items ask of the features above them, which fill these in at start-up. Until then no way leads there.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "ui/items/reward.h"

class GetPathEntity;

namespace lordward {

struct ItemHooks {
    // How often a way's wave can still be fought today; empty for ways that lead elsewhere.
    std::string (*fightsLeft)(const GetPathEntity& path) = [](const GetPathEntity&) { return std::string(); };
    // A way is about to be taken, to the campaign or not; what sweeps on it are to count.
    void (*beforeWay)(bool toStory, const std::optional<std::vector<Reward>>& wanted) =
        [](bool, const std::optional<std::vector<Reward>>&) {};
    // The player lacks stamina: the ways to it, and a purchase for one who is about to fight.
    void (*offerStamina)() = [] {};
    void (*sellStamina)() = [] {};
};

inline ItemHooks itemHooks;

}  // namespace lordward
