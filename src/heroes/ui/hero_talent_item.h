#pragma once

#include "engine/ui/widgets.h"
#include "heroes/skill_manager.h"

namespace lordward {

struct HeroInfo;

// A skill that a grade lets the hero learn further, with the number of levels learnt of those that the grade
// teaches.
class HeroTalentItem : public Component {
  public:
    Ref<Sprite> icon;
    Ref<Label> nameLab, levelLab, skillType;
    Ref<SceneObject> awakeEffect;
    FIELDS(Component, icon, nameLab, levelLab, skillType, awakeEffect)

    void Init(const HeroInfo& hero, int skillId, int grade, int unlockSkillId);
    int SkillId() const { return skillId_; }
    // The levels that the grade teaches.
    const SkillManager::Levels& Levels() const { return levels_; }

  private:
    int skillId_ = 0;
    SkillManager::Levels levels_;
};

}  // namespace lordward
