// The levels of the player and of the lord, and what they bring.
#pragma once

#include <cstdint>
#include <map>

#include "config/value_lists.h"

class MainHeroLevelEntity;
class PlayerLevelEntity;

namespace lordward {

class PlayerLevels {
  public:
    enum LevelType { PlayerLevel = 1, LordLevel = 2 };

    // The level that an experience has reached: at least the first one; 0 without a table.
    int GetLevelByExp(std::int64_t exp, int type) const;
    int GetPlayerLevel() const;
    // Where a level begins; 0 beyond the last one, and -1 for one that is missing among the others.
    std::int64_t GetExpByLevelAnd(int level, int type) const;
    int GetPlayerMaxLevel() const { return static_cast<int>(playerLevels_.size()); }

    // The most stamina that grows back.
    int GetMaxPhyPowerOfLevel(int level) const;
    // None for an unknown level.
    const RewardList* GetLevelUpReward(int level) const;
    // The stamina that the levels after an old one bring, up to a new one.
    int GetLevelUpStrengthReward(int oldLevel, int newLevel) const;

    const std::map<int, const MainHeroLevelEntity*>& GetLordLevels() const { return lordLevels_; }

  protected:
    void Init();
    void Clear();

  private:
    std::map<int, const PlayerLevelEntity*> playerLevels_;
    std::map<int, const MainHeroLevelEntity*> lordLevels_;
};

}  // namespace lordward
