#pragma once

#include "heroes/hero_item_ctrl.h"
#include "heroes/ui/hero_level_up_attr.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct HeroInfo;

// Sums up a new rank: the hero before and after it, his health and attack, and the skill that came with a new
// grade.
class GradeUpgradeController : public UIComponent {
  public:
    static constexpr const char* PATH = "GradeUpgradePanel";

    Ref<SceneObject> heroPos_1, heroPos_2, skillObj, closeBtn;
    Ref<HeroItemCtrl> heroItem_1, heroItem_2;
    Ref<HeroLevelUpAttr> attri_1, attri_2;
    Ref<Sprite> skillIcon;
    Ref<Label> skillName, skillDesc;
    FIELDS(UIComponent, heroPos_1, heroPos_2, skillObj, closeBtn, heroItem_1, heroItem_2, attri_1, attri_2,
           skillIcon, skillName, skillDesc)

    // With the health and the attack that he had before. None for a hero whom the player doesn't own.
    static GradeUpgradeController* Create(int heroId, float maxHp, float attack);

    void OnCreate() override;

  private:
    void Init(const HeroInfo& hero, float maxHp, float attack);
    void ShowSkill(const HeroInfo& hero);
};

}  // namespace lordward
