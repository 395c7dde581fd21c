#pragma once

#include "engine/ui/widgets.h"
#include "heroes/skill_manager.h"

namespace lordward {

struct HeroInfo;

// A skill that a grade lets the hero learn further, with the levels that he has of those which the grade
// gives.
class HeroTalentItem : public Component {
  public:
    Ref<Sprite> icon;
    Ref<Label> nameLab, levelLab, skillType;
    Ref<SceneObject> awakeEffect;
    FIELDS(Component, icon, nameLab, levelLab, skillType, awakeEffect)

    void Init(const HeroInfo& hero, int skillId, int grade, int unlockSkillId);
    int SkillId() const { return skillId_; }
    // Those that the grade gives.
    const SkillManager::Levels& Levels() const { return levels_; }

  private:
    int skillId_ = 0;
    SkillManager::Levels levels_;
};

}  // namespace lordward
