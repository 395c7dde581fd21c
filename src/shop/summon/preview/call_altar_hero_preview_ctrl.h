/*
 * Holds the state of a window that shows a list of heroes and the details of one of them. The
 * value of quality_ decides which heroes go into heroes_, that list feeds the grid, and hero_ is
 * the one whose details are shown. Create is the way in; the private methods run from there or
 * from taps on tabs, buttons and cells.
 */
#pragma once

#include <vector>

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "heroes/ui/hero_page.h"
#include "shop/summon/preview/call_altar_hero_preview_hero_item.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// All heroes, with their skills and their entries in the atlas of heroes.
class CallAltarHeroPreviewCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "CallAltarHeroPreviewPanel";

    Ref<TabStrip> qualityTabs;
    Ref<Grid> heroGrid;
    // CreateHero copies the owner of this item into heroGrid, once for each hero.
    Ref<CallAltarHeroPreviewHeroItem> heroItem;
    Ref<ScrollView> scrollView;
    Ref<HeroPage> page;
    // Of heroPart and noneObj one is shown at a time, depending on whether the list has heroes.
    Ref<SceneObject> heroPart, noneObj, modelParent, effectTween;
    Ref<SceneObject> atlasBtn, starAtlasBtn, atlasInfoBtn, discussBtn;
    Ref<Label> qualitySpr, nameLab, raceLab, heroFragmentValueLab, contentLab, starLab, atlasBtnLab,
        totalStarNumLab;
    FIELDS(UIComponent, qualityTabs, heroGrid, heroItem, scrollView, page, heroPart, noneObj, modelParent,
           effectTween, atlasBtn, starAtlasBtn, atlasInfoBtn, discussBtn, qualitySpr, nameLab, raceLab,
           heroFragmentValueLab, contentLab, starLab, atlasBtnLab, totalStarNumLab)

    // Opens the window with a hero chosen; 0: the first one.
    static CallAltarHeroPreviewCtrl* Create(int heroId);

    void OnCreate() override;

  private:
    void Init(int heroId);
    void OnSelectQualityBtn(int tab);
    void CreateHero();
    void HeroCallBack(const HeroEntity& hero);
    void ShowData() override;
    void ShowAtlas();
    void CreateModel();
    void OnAtlas();
    void OnActiveOrUpBack(int heroId);
    void OnAtlasInfo();
    void OnDiscuss();

    std::vector<int> qualities_;  // the quality of each tab; 0 stands for all
    // Kept in the order of the grid's cells; CreateHero fills it anew.
    std::vector<const HeroEntity*> heroes_;
    // Null while the chosen quality has no heroes.
    RowRef<HeroEntity> hero_;
    int quality_ = 0;
};

}  // namespace lordward
