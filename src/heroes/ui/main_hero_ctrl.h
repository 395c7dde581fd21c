/*
 * Declares the lord's panel, which is drawn in one pass by ShowData and can be drawn again at any
 * time, since the talent items are kept between passes.
 */
#pragma once

#include <map>
#include <vector>

#include "engine/ui/widgets.h"
#include "heroes/ui/main_hero_skill_item.h"
#include "ui/controls/property_ctr.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

// The lord: its attributes, and the talents, which cost talent points.
class MainHeroCtrl : public UIRootComponent {
  public:
    static constexpr const char* PATH = "MainHeroPanel";

    Ref<Sprite> mainIcon;
    Ref<Label> mainTitle;
    // A fixed set of slots; those without an attribute are hidden.
    std::vector<Ref<PropertyCtr>> propItems;
    Ref<SceneObject> skillGrid;
    // The template that each talent's item is copied from.
    Ref<MainHeroSkillItem> skillItem;
    Ref<Label> leftTalentPointLab;
    Ref<SceneObject> resetPointBtn, badgeBtn, LPBtn;
    FIELDS(UIRootComponent, mainIcon, mainTitle, propItems, skillGrid, skillItem, leftTalentPointLab,
           resetPointBtn, badgeBtn, LPBtn)

    static MainHeroCtrl* Create();

    void OnCreate() override;

  private:
    void ShowData() override;
    void ShowRed();
    void SetInfo();
    void SetSkillInfo();
    MainHeroSkillItem& ItemOf(int talentId);
    void SkillClick(int talentId);
    void OnResetTalentPoint();
    void OnReset();

    // By talent id. An entry is made when ItemOf is first asked for that talent.
    std::map<int, Ref<MainHeroSkillItem>> items_;
};

}  // namespace lordward
