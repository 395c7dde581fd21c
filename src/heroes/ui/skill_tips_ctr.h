#pragma once

#include "engine/ui/widgets.h"
#include "heroes/ui/skill_item.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The effect of a skill at a level, and the rank from which a hero has it.
class SkillTipsCtr : public UIComponent {
  public:
    static constexpr const char* PATH = "SkillTipsPanel";

    Ref<SkillItem> skillItem;
    Ref<Label> level, manaCost, skillPower, baseHurt, skillEff_text, skillEff, nextLvDesc, typeLab, skillType;
    Ref<SceneObject> closeBtn, closeZone;
    FIELDS(UIComponent, skillItem, level, manaCost, skillPower, baseHurt, skillEff_text, skillEff, nextLvDesc,
           typeLab, skillType, closeBtn, closeZone)

    // With hero 0, the skill is shown without a hero.
    static SkillTipsCtr* Create(int heroId, int skillId, int level);

    void OnCreate() override;

  private:
    void SetInfo(int heroId, int skillId, int atLevel);
};

}  // namespace lordward
