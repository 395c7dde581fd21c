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

// All about one hero: who he is, and a page for each way in which he grows. Of a hero that the player doesn't
// own it shows only what his kind is like.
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
    Ref<SceneObject> dialog, mask;     // what a rank takes, for whoever raises his first one
    // The tabs, in the order of `pageOrder`, and what each shows.
    std::vector<Ref<Toggle>> tabs;
    std::vector<Ref<HeroPage>> pages;
    FIELDS(UIRootComponent, heroName, heroTitle, heroQuality, levelAndTitle, starLab, powerVal, ground,
           department, heroParent, modelDragGo, upLevelEff, lastPage, nextPage, commentTog, heroPreviewBtn,
           upgradePart, artifactSlot, atlasSlot, dialog, mask, tabs, pages, listItemAnim)

    // The way here led over the task to raise a rank: the next window explains it.
    static inline bool isShowDialog = false;
    // Or over the task to learn a talent: the next window opens it.
    static inline int goToSkill = 0;

    // In place of one that is open.
    static HeroDetailPanelCtrl* Create(int heroId, Page page);

    void OnCreate() override;
    void OnDestroy() override;

    // Another hero of a bond in the same window; the close button then leads back to the bond.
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
    std::vector<int> heroIds_;     // that the arrows lead through
    std::vector<int> seenBefore_;  // on the way over bonds to the one who is shown
    int modelId_ = 0;
    Ref<SceneObject> model_;
};

}  // namespace lordward
