// One level of a hero's skill while a designer changes it. Each change reaches the tables at once, so that it
// can be seen, but the files only when it is saved.
#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "effect_entity.pb.h"
#include "foundation/singleton_manager.h"
#include "skill_level_entity.pb.h"
#include "tools/editor/battle_editor_records.h"

namespace lordward {

// The effects of a skill, in the order of the window's panels.
enum class EffectGroup { Skill = 0, BeAttacked = 1, Prepare = 2, AttackPrepare = 3 };

// The designer's values for one effect.
struct EffectValues {
    std::string name;  // for a buff's effect: the whole path
    std::string hangPoint;
    std::vector<float> moveSpeed;
    float lifeTime = 0;
    int offset = 2;
};

class EffectEditorMgr : public ISingletonManager<EffectEditorMgr> {
  public:
    void Init() { records_.Load(); }

    // Chooses the level to be changed. False when there is no such level.
    bool SetCurSkill(int heroId, int skillId, int level);
    const SkillLevelEntity& Row() const { return *row_; }

    // These take the texts of the window's fields, see SkillTexts.
    void SetReleaseTime(const std::string& text);
    void SetHitTimes(const std::string& text);
    void SetShakes(const std::string& text);
    void SetSounds(const std::string& text);

    // The numbers of a group's effects, by their places; the struck unit has only one. 0 for a place without
    // an effect.
    const std::vector<int>& GetEffects(EffectGroup group) const { return effects_[std::size_t(group)]; }
    // Removes the effects of a group beyond a count.
    void CutEffects(EffectGroup group, std::size_t count);
    // Gives an effect other values. It gets a number and a path that belong to this hero.
    void ChangeEffect(EffectGroup group, std::size_t place, const EffectValues& values);
    void ChangeBuffEffect(int effectId, const EffectValues& values);

    // The effect with the designer's changes. None for an unknown number.
    const EffectEntity* GetEffectEntity(int id) const;

    bool IsChanged() const { return isChanged_; }
    // Writes both files: the levels and effects of this run, and those that the files already hold.
    bool SaveJson();

  private:
    int IdOf(EffectGroup group, std::size_t place) const;
    void ReadEffects();
    void WriteEffects();
    void SetEffect(int id, const std::string& path, const EffectValues& values);
    void Publish();

    BattleEditorRecords records_;
    std::map<std::pair<int, int>, SkillLevelEntity> editedSkills_;  // by skill and level
    std::map<int, EffectEntity> editedEffects_;
    SkillLevelEntity* row_ = nullptr;
    std::array<std::vector<int>, 4> effects_;
    int heroId_ = 0;
    bool isChanged_ = false;
};

}  // namespace lordward
