// The levels of the player and of the lord, and their rewards.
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

    // The level for an amount of experience: at least the first one; 0 without a table.
    int GetLevelByExp(std::int64_t exp, int type) const;
    int GetPlayerLevel() const;
    // The experience at which a level begins; 0 beyond the last level, and -1 for one that is missing among
    // the others.
    std::int64_t GetExpByLevelAnd(int level, int type) const;
    int GetPlayerMaxLevel() const { return static_cast<int>(playerLevels_.size()); }

    // Up to this amount stamina grows back.
    int GetMaxPhyPowerOfLevel(int level) const;
    // None for an unknown level.
    const RewardList* GetLevelUpReward(int level) const;
    // The stamina that the player gets for the levels after the old one, up to the new one.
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
