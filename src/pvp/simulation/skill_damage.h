#pragma once

#include "pvp/simulation/pvp_player_base.h"

namespace lordward {

// The hits of one skill on one target, before they are taken off its health. Buffs of both may change them.
struct PvpStrike {
    const PvpSkill& skill;
    PvpPlayerBase& attacker;
    PvpPlayerBase& target;
    std::vector<PvpHit>& hits;
    bool isResisted = false;  // a buff of the target blocks hits

    // The seconds after which a hit is seen.
    float DelayOf(std::size_t hit) const;
};

// Strikes all targets, which may kill them.
PvpSkillFrame DealDamage(PvpPlayerBase& attacker, const PvpSkill& skill, PvpPlayerBase& enemy,
                         const std::vector<PvpPlayerBase*>& targets);

}  // namespace lordward
