#pragma once

#include "engine/ui/widgets.h"
#include "heroes/ui/hero_level_up_attr.h"
#include "heroes/ui/hero_page.h"

namespace lordward {

// Raises the hero's star, step by step, with the hero's fragments.
class HeroLevelUpController : public HeroPage {
  public:
    Ref<Label> starLab, nextStarLab;
    Ref<SceneObject> riseObj;  // holds the two texts above
    Ref<Label> fullStarLab;    // shown for a hero that has all stars
    Ref<Label> nextAttrLab;
    Ref<SceneObject> getPathBtn;  // leads to more fragments
    Ref<Label> upGradLab, disUpStarFragLab, disUpStarFrag, debrisNumLab;
    Ref<SceneObject> upGradeBtn;
    Ref<Slider> debrisNumSlider;
    std::vector<Ref<Sprite>> stars;  // a pip for each step
    Ref<Sprite> fragItem;
    std::vector<Ref<HeroLevelUpAttr>> heroLevelUpAttrList;
    FIELDS(HeroPage, starLab, nextStarLab, riseObj, fullStarLab, nextAttrLab, getPathBtn, upGradLab,
           disUpStarFragLab, disUpStarFrag, debrisNumLab, upGradeBtn, debrisNumSlider, stars, fragItem,
           heroLevelUpAttrList)

    void OnCreate() override;
    void Refresh() override;

  private:
    void SetAttr(const HeroInfo& hero);
    void RefreshStarPart(const HeroInfo& hero);
    void OnStageLifting();
    void OnStageLiftingSuceess(const HeroInfo& old, const HeroInfo& now);
};

}  // namespace lordward
