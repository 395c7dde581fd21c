// The lord's power: stars that fill with experience, and qualities, each reached by a break-through. Each
// star has a skill for the tower and one for battles between players.
#pragma once

#include <string>
#include <vector>

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class BuffEntity;
class LordPowerEntity;
class LordPowerSkillEntity;
class LordPowerStarEntity;
class SkillLevelEntity;

namespace lordward {

class JsonValue;

class LordPowerManager : public ISingletonManager<LordPowerManager>, public IBaseManager {
  public:
    enum SkillType { Tower = 0, Battle = 1 };

    int powerQuality = 0;
    int powerStar = 0;
    float powerStarExp = 0;  // of all stars of the quality
    int powerLucky = 0;      // raises the chance of the next break-through, in per cent

    void Init() override;
    void Clear() override;

    // Takes the power from the lord's data.
    void LordPowerInfo(const JsonValue& lord);

    // None for an unknown quality. An unknown star has the row of the very first one.
    const LordPowerEntity* GetLordPowerEntity(int quality) const;
    const LordPowerStarEntity* GetLordPowerStarEntity(int quality, int star) const;
    const LordPowerSkillEntity* GetPowerSKill(int quality, int type, int star) const;
    // The lord's present skill of a type. Before the first star of a quality, it is the last skill of the
    // quality before.
    const LordPowerSkillEntity* GetOwnSkill(int type) const;
    // The experience for all stars of a quality up to this one.
    int GetLevelToatalExpWithStar(int quality, int star) const;
    // How many stars a quality has: each has as many as the first.
    int PowerStarCount() const;

    // A text with the numbers of the skill's buffs in place of #A#, #C#, #D# and #T#; for the second buff and
    // the later ones #A0#, #A1# and so on.
    std::string GetPowerSkillDesc(std::string text, int quality, int type, int star) const;
    // The same for the text of any skill.
    static std::string WithBuffs(std::string text, const SkillLevelEntity& skill);

  private:
    RowIndex<int, const LordPowerEntity*> powers_;
    RowIndex<int, RowIndex<int, const LordPowerStarEntity*>> stars_;
    RowIndex<int, const LordPowerSkillEntity*> skills_;
};

}  // namespace lordward
