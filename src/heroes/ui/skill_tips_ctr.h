#pragma once

#include "engine/ui/widgets.h"
#include "heroes/ui/skill_item.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// What a skill does at a level, and from which rank on a hero has it.
class SkillTipsCtr : public UIComponent {
  public:
    static constexpr const char* PATH = "SkillTipsPanel";

    Ref<SkillItem> skillItem;
    Ref<Label> level, manaCost, skillPower, baseHurt, skillEff_text, skillEff, nextLvDesc, typeLab, skillType;
    Ref<SceneObject> closeBtn, closeZone;
    FIELDS(UIComponent, skillItem, level, manaCost, skillPower, baseHurt, skillEff_text, skillEff, nextLvDesc,
           typeLab, skillType, closeBtn, closeZone)

    // Hero 0: a skill by itself.
    static SkillTipsCtr* Create(int heroId, int skillId, int level);

    void OnCreate() override;

  private:
    void SetInfo(int heroId, int skillId, int atLevel);
};

}  // namespace lordward
