#pragma once

#include <vector>

#include "pvp/simulation/pvp_logic_player.h"

namespace lordward {

// One side of the battle. In each step of time it asks all its fighters once what they do.
class PvpLogicCamp {
  public:
    PvpLogicCamp(PvpBattleManager& battle, PvpCampType type) : battle_(battle), type_(type) {}

    // All fighters whom the present players have brought, the fallen included; the lord comes first.
    const std::vector<PvpPlayerBase*>& Players() const { return players_; }
    const std::vector<PvpLogicPlayer*>& Heroes() const { return heroes_; }

    void SetLord(PvpLogicLord& lord);
    void AddHero(PvpLogicPlayer& hero);
    void Remove(const PvpLogicPlayer& hero);
    void Clear();

    // Plays one step, which may decide the round.
    void InitFrame(std::vector<PvpBattleFrame>& frames);
    // The targets of a skill that is aimed at an enemy (skill_targets.cpp).
    std::vector<PvpPlayerBase*> GetSkillEnemyTargets(const SkillLevelEntity& skill, PvpPlayerBase& enemy,
                                                     const PvpLogicPlayer& hero) const;

  private:
    using Frames = std::vector<PvpBattleFrame>;

    PvpLogicCamp& Enemy() const;
    // What a hero or the lord does now. A hero in a camp without a lord whose road is free does nothing.
    void SetRoadFrame(int road, Frames& frames);
    void SetHeroFrame(PvpLogicPlayer& hero, Frames& frames);
    void Attack(PvpLogicPlayer& hero, PvpPlayerBase& enemy, Frames& frames);
    void CurRoadNoEnemyHandle(PvpLogicPlayer& hero, Frames& frames);
    bool DoMove(PvpLogicPlayer& hero, Frames& frames);
    void SetLordFrame(Frames& frames);
    void CheckRoundEnd();

    bool IsRoadDead(int road) const;
    bool AreRoadsDead() const { return IsRoadDead(1) && IsRoadDead(2) && IsRoadDead(3); }
    bool AreHeroesDead() const;
    bool IsAnyHeroFalling() const;

    PvpBattleManager& battle_;
    const PvpCampType type_;
    PvpLogicLord* lord_ = nullptr;
    std::vector<PvpPlayerBase*> players_;
    std::vector<PvpLogicPlayer*> heroes_;
};

}  // namespace lordward
