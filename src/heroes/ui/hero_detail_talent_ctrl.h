#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "heroes/ui/skill_item.h"
#include "ui/items/item_cell.h"
#include "ui/panels/ui_component.h"

class SkillLevelEntity;

namespace lordward {

struct HeroInfo;

// What the next level of a talent brings, what it costs, and a button to learn it. A talent at its highest
// level can be awakened.
class HeroDetailTalentCtrl : public UIComponent {
  public:
    static constexpr const char* GUI_PATH = "HeroTalentPanel";

    Ref<SkillItem> skill;
    Ref<Label> curLevelLab, currDesc, nextDesc, levelLimit, maxLevelTip;
    Ref<Grid> upgradeCostObj;
    std::vector<Ref<ItemCell>> costItems;
    Ref<SceneObject> studyBtn, skillAwakenBtn, closeBtn;
    FIELDS(UIComponent, skill, curLevelLab, currDesc, nextDesc, levelLimit, maxLevelTip, upgradeCostObj,
           costItems, studyBtn, skillAwakenBtn, closeBtn)

    // The grade is the one whose talents are looked at. It closes before it calls.
    static HeroDetailTalentCtrl* Create(int heroId, int skillId, int grade, SystemDelegate::IntDelegate study,
                                        SystemDelegate::IntDelegate awaken);

    void OnCreate() override;

  private:
    void Refresh(const HeroInfo& hero);
    void ShowNext(const HeroInfo& hero, const SkillLevelEntity* next);
    void OnStudy();
    void OnClickAwaken();

    int heroId_ = 0, skillId_ = 0, grade_ = 0;
    SystemDelegate::IntDelegate study_, awaken_;
};

}  // namespace lordward
