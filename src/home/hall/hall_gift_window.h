#pragma once

#include <vector>

#include "home/hall/hall_gifts.h"
#include "ui/controls/step_row.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

// The gifts of the game hall, a tab for each kind.
class HallGiftWindow : public UIRootComponent {
  public:
    Ref<TabStrip> tabs;
    Ref<Grid> grid;
    Ref<StepRow> preItem;
    FIELDS(UIRootComponent, tabs, grid, preItem)

    void OnCreate() override;

  protected:
    struct Page {
        const char* name;
        std::vector<HallGift> (*gifts)();
        bool (*isRed)();
    };
    virtual std::vector<Page> Pages() const = 0;
    virtual void OnTab(int number);

  private:
    void ShowData() override;
    void ShowGift(StepRow& row, const HallGift& gift);
};

// The gifts for everybody who plays in the hall.
class QQGamePrivilegeCtrl : public HallGiftWindow {
  public:
    static constexpr const char* PATH = "QQGamePrivilegePanel";

    void OnCreate() override;

  private:
    std::vector<Page> Pages() const override;
};

// The gifts for members of the hall. The first page lists the others, and leads to them.
class QQGameBlueGiftCtrl : public HallGiftWindow {
  public:
    static constexpr const char* PATH = "QQGameBlueGiftPanel";

    Ref<SceneObject> overview, noviceObj, growupObj, dayObj, heroObj, payObj, websiteObj, heroParent;
    Ref<Label> qualitySpr, heroLab;
    FIELDS(HallGiftWindow, overview, noviceObj, growupObj, dayObj, heroObj, payObj, websiteObj, heroParent,
           qualitySpr, heroLab)

    void OnCreate() override;

  private:
    enum Tab { Overview, Novice, Growup, Day, Hero };

    std::vector<Page> Pages() const override;
    void OnTab(int number) override;
    void ShowHero();
};

}  // namespace lordward
