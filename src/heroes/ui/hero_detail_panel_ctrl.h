#pragma once

#include <array>
#include <vector>

#include "engine/ui/widgets.h"
#include "heroes/ui/hero_page.h"
#include "ui/lists/ui_list_item_anim.h"
#include "ui/panels/ui_root_component.h"

class HeroEntity;

namespace lordward {

struct HeroInfo;

// All about one hero, with a page for each way in which it grows. Of a hero that the player doesn't own, only
// the general attributes are shown.
class HeroDetailPanelCtrl : public UIRootComponent {
  public:
    static constexpr const char* PATH = "HeroDetailPanel";
    enum Page { Attributes = 0, Star = 1, Rank = 2, Equipment = 3, Fate = 4 };

    Ref<Label> heroName, heroTitle, heroQuality, levelAndTitle, starLab, powerVal;
    Ref<Sprite> ground, department;
    Ref<SceneObject> heroParent, modelDragGo, upLevelEff;
    Ref<SceneObject> lastPage, nextPage, commentTog, heroPreviewBtn;
    Ref<HeroPage> upgradePart, artifactSlot, atlasSlot;
    Ref<UIListItemAnim> listItemAnim;  // of the tabs
    Ref<SceneObject> dialog, mask;     // explains how to reach a rank, when the player raises the first one
    // The tabs, in the order of `pageOrder`, and the page of each.
    std::vector<Ref<Toggle>> tabs;
    std::vector<Ref<HeroPage>> pages;
    FIELDS(UIRootComponent, heroName, heroTitle, heroQuality, levelAndTitle, starLab, powerVal, ground,
           department, heroParent, modelDragGo, upLevelEff, lastPage, nextPage, commentTog, heroPreviewBtn,
           upgradePart, artifactSlot, atlasSlot, dialog, mask, tabs, pages, listItemAnim)

    // Set on the way from the task to raise a rank: the next window explains how.
    static inline bool isShowDialog = false;
    // Set on the way from the task to learn a talent: the next window opens that talent.
    static inline int goToSkill = 0;

    // Replaces a window that is already open.
    static HeroDetailPanelCtrl* Create(int heroId, Page page);

    void OnCreate() override;
    void OnDestroy() override;

    // Shows another hero of a bond in the same window; the close button then leads back to the bond.
    void LookFor(int heroId);

  private:
    static constexpr std::array pageOrder{Attributes, Star, Rank, Equipment, Fate};

    void Init(int heroId);
    void GoBack();
    void GoToPage(Page page);
    void OnTab(std::size_t tab);
    void ShowData() override;
    void RefreshHeader(const HeroEntity& row, const HeroInfo* hero);
    void RefreshRed(const HeroInfo* hero);
    void CloseDialog();
    void ShowModel(int modelId);
    void PlayHeroAni(const std::string& name);
    void ChangeHero(int way);
    void Listen(bool on);
    void OnLevelChange();
    void MarkSeen();

    static inline Ref<HeroDetailPanelCtrl> lastPanel_;

    int heroId_ = 0;
    std::size_t tab_ = 0;
    std::vector<int> heroIds_;     // heroes that the arrows lead through
    std::vector<int> seenBefore_;  // heroes that led over their bonds to the shown one
    int modelId_ = 0;
    Ref<SceneObject> model_;
};

}  // namespace lordward
