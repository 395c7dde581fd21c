#pragma once

#include "engine/ui/widgets.h"
#include "heroes/ui/hero_page.h"
#include "heroes/ui/show_five_ctrl.h"
#include "heroes/ui/skill_item.h"
#include "ui/controls/property_ctr.h"

namespace lordward {

// The hero's attributes, and its ratings for a tower and for the arena.
class HeroDetailAttributeCtrl : public HeroPage {
  public:
    std::vector<Ref<PropertyCtr>> heroAttributes;
    std::vector<int> attributeTypes;  // the attributes of the rows, as BaseEntity::AttributeType
    Ref<Toggle> towerBtn, battleBtn, evaluateBtn;
    Ref<SceneObject> ratings;    // for the pedestal or the arena
    Ref<HeroPage> evaluatePage;  // both ratings in short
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
