#pragma once

#include <vector>

#include "shop/store/no_body_stroe_ctr.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

// The stores: a tab at the side for each kind, a tab above the goods for each store of that kind.
class StoreCtrl : public UIRootComponent {
  public:
    static constexpr const char* PATH = "StorePanel";

    Ref<TabStrip> tabs, topTabs;
    Ref<NorStoreContentCtr> page;
    Ref<NoBodyStroeCtr> traderPage;
    FIELDS(UIRootComponent, tabs, topTabs, page, traderPage)

    // Opens the window on a tab. Tab 1 stands for the first one that suits the player.
    static StoreCtrl* Create(int tabId);
    // The items that a window's frame counts while it shows a store.
    static const std::vector<int>& CoinsOf(int storeType);

    void SetCurTabs(int tabId);

    void OnCreate() override;
    void ShowData() override;

  private:
    void BuildTabs();
    int FirstTab() const;
    void OnTab(int number);
    void OnLockedTab(int number);
    void OnTopTab(int number);
    NorStoreContentCtr& PageOf(int storeType) const;

    std::vector<int> tabIds_;
    std::vector<int> storeTypes_;  // stores of the open tab
    int curType_ = 0;
};

}  // namespace lordward
