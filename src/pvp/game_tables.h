/*
 * Puts the game's own data behind the PvpTables interface, so that code written against the
 * interface needn't know the managers. The class adds no fields; its methods look up each answer
 * anew.
 */
#pragma once

#include "pvp/simulation/pvp_tables.h"

namespace lordward {

// The game's own tables and settings.
class GameTables : public PvpTables {
  public:
    const BattleSettings& Settings() const override;
    const SkillEntity* Skill(int id) const override;
    const SkillLevelEntity* SkillLevel(int id, int level) const override;
    const BuffEntity* Buff(int id) const override;
    const PlayerMainTalentLevelEntity* Talent(int id, int level) const override;
    const EffectEntity* Effect(int id) const override;
    int HeroType(int modelId) const override;
    float AnimatorLength(int modelId, const std::string& state) const override;
};

}  // namespace lordward
