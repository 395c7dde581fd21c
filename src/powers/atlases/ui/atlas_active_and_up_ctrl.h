#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "heroes/ui/hero_level_up_attr.h"
#include "ui/panels/ui_component.h"

class HeroAtlasEntity;

namespace lordward {

// A hero's entry in the atlas of heroes: makes it, or raises it to the number of the hero's stars.
class AtlasActiveAndUpCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "AtlasActiveAndUpPanel";

    Ref<SceneObject> closeBtn, confirmBtn, grayBtn, preLockObj;
    Ref<Label> titleLab, confirmBtnLab, grayBtnLab, conditionLab, preStarLab, nextStarLab,
        preTotalStarValueLab, nextTotalStarValueLab;
    Ref<Sprite> preIconSpr, nextIconSpr;
    Ref<Grid> attrGrid;
    Ref<HeroLevelUpAttr> attrItem;
    FIELDS(UIComponent, closeBtn, confirmBtn, grayBtn, preLockObj, titleLab, confirmBtnLab, grayBtnLab,
           conditionLab, preStarLab, nextStarLab, preTotalStarValueLab, nextTotalStarValueLab, preIconSpr,
           nextIconSpr, attrGrid, attrItem)

    // Shows the next step of a hero's entry. The callback gets the hero's id after each success.
    static void Create(int heroId, SystemDelegate::IntDelegate callback);

    void OnCreate() override;

  private:
    // The level that the next step leads to.
    int TargetLevel() const;
    void ShowData() override;
    void ShowCondition(const HeroAtlasEntity* next, bool isMet);
    void ShowGain(const HeroAtlasEntity* now, const HeroAtlasEntity& next);
    void OnConfirm();
    void OnSuccess(bool wasActive);

    int heroId_ = 0;
    SystemDelegate::IntDelegate callback_;
};

}  // namespace lordward
