#pragma once

#include <utility>
#include <vector>

#include "pvp/description/pvp_battle_info.h"

namespace lordward {

// How much anger heroes begin a round with: the better their skill rate, the nearer to their big skill.
class PvpAngerInitAllotManager {
  public:
    // Ranks the heroes of the two players who meet.
    void SortBySkillRate(const PvpBattleCampPlayerInfo& attack, const PvpBattleCampPlayerInfo& defend);
    // The share of the big skill's anger; 0 for a hero who wasn't ranked.
    float GetAngerRate(PvpCampType camp, int heroId) const;

  private:
    std::vector<std::pair<PvpCampType, int>> ranking_;  // the hero with the worst skill rate first
};

}  // namespace lordward
