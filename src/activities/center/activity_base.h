#pragma once

#include <vector>

#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

// A window with a tab for each activity, and the page of the chosen one beside them. Tabs come and go with
// their activities; the page that is open stays.
class ActivityBase : public UIRootComponent {
  public:
    // Tabs that don't belong to an event.
    enum TabId {
        VIP_DAILY_ACT = 100001,
        CDK_GIFT_ACT = 100002,
        PROMOTION_GIFT = 100003,
        OPEN_SERVER_ONLINE = 100004,
        MONTHLY_SIGNIN = 100006,
        MONTH_CARD = 100007,
        WAR_TOKEN_STAR = 100100,  // plus the number of the war token
        MAIN_WAR_TOKEN,
        TEMPLE_WAR_TOKEN,
        STARATLAS_WAR_TOKEN,
        FALLOW_FB_FANS = 100104,
        APPSTORE_RATE = 100105,
    };

    Ref<TabStrip> tabs;
    Ref<SceneObject> contentPos;
    FIELDS(UIRootComponent, tabs, contentPos)

    // Opens the tab of an event; 0 stands for the first tab.
    void Init(int eventId);
    void OpenActContent(int eventId);

  protected:
    struct Tab {
        int eventId;
        bool isRed;
        bool isNews = false;  // the dot tells of something new, not of a reward
        bool operator==(const Tab&) const = default;
    };
    virtual std::vector<Tab> Tabs() const = 0;

  private:
    void ShowData() override;
    void ShowTabs(std::vector<Tab> now);
    void OnTab(int number);
    void ClosePage();

    std::vector<Tab> tabs_;
    int curEventId_ = 0;
};

// The window of the activities that are on for a while.
class ActivityBasePanelCtrl : public ActivityBase {
  public:
    static constexpr const char* PATH = "ActivityBasePanel";
    static ActivityBasePanelCtrl* Create(int eventId);
    // Whether any activity is on.
    static bool HasTabs() { return !TabsOfNow().empty(); }

  private:
    std::vector<Tab> Tabs() const override;
    static std::vector<Tab> TabsOfNow();

    int lasting_ = 0;  // the event with which the window was opened, if it is a lasting one
};

// The window of the activities that are always there, for everybody.
class WelfareBasePanelCtrl : public ActivityBase {
  public:
    static constexpr const char* PATH = "WelfareBasePanel";
    static WelfareBasePanelCtrl* Create(int eventId);

  private:
    std::vector<Tab> Tabs() const override;
};

}  // namespace lordward
