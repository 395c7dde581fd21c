// The tables that the computation of a battle reads beside the description. The game's tables stand behind
// them (see game_tables.h), in a test rows of its own.
#pragma once

#include <string>

class BuffEntity;
class EffectEntity;
class PlayerMainTalentLevelEntity;
class SkillEntity;
class SkillLevelEntity;

namespace lordward {

struct BattleSettings;

// A row that doesn't exist is none.
class PvpTables {
  public:
    virtual ~PvpTables() = default;
    virtual const BattleSettings& Settings() const = 0;
    virtual const SkillEntity* Skill(int id) const = 0;
    virtual const SkillLevelEntity* SkillLevel(int id, int level) const = 0;
    virtual const BuffEntity* Buff(int id) const = 0;
    virtual const PlayerMainTalentLevelEntity* Talent(int id, int level) const = 0;
    virtual const EffectEntity* Effect(int id) const = 0;
    // The type of a model's hero (BaseEntity::HeroType); 0 for an unknown model.
    virtual int HeroType(int modelId) const = 0;
    // Seconds that a model takes for a movement.
    virtual float AnimatorLength(int modelId, const std::string& state) const = 0;
};

}  // namespace lordward
