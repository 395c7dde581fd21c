#pragma once

#include "engine/ui/widgets.h"
#include "heroes/ui/hero_page.h"
#include "heroes/ui/show_five_ctrl.h"
#include "heroes/ui/skill_item.h"
#include "ui/controls/property_ctr.h"

namespace lordward {

// The hero's attributes, and what he is good for on a tower and in the arena.
class HeroDetailAttributeCtrl : public HeroPage {
  public:
    std::vector<Ref<PropertyCtr>> heroAttributes;
    std::vector<int> attributeTypes;  // that they show, as BaseEntity::AttributeType
    Ref<Toggle> towerBtn, battleBtn, evaluateBtn;
    Ref<SceneObject> ratings;    // of the pedestal or the arena
    Ref<HeroPage> evaluatePage;  // both, in short
    Ref<Label> traitValue;
    Ref<ShowFiveCtrl> fiveCtrl;
    Ref<Grid> skillGrid;
    std::vector<Ref<SkillItem>> skills;
    FIELDS(HeroPage, heroAttributes, attributeTypes, towerBtn, battleBtn, evaluateBtn, ratings, evaluatePage,
           traitValue, fiveCtrl, skillGrid, skills)

    void OnCreate() override;
    void Refresh() override;

  private:
    void RefreshAttr();
    void ShowAttrType();
    void SkillItemClick(int skillId, int skillLevel);
};

}  // namespace lordward
