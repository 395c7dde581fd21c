#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "shop/privilege/privilege_normal_gift_item.h"
#include "shop/privilege/privilege_special_gift_ctrl.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

// The gifts that the server offers, a tab for each occasion.
class PrivilegeGiftCtrl : public UIRootComponent {
  public:
    static constexpr const char* PATH = "PrivilegeGiftPanel";

    Ref<TabStrip> tabs;
    Ref<SceneObject> normalObj;
    Ref<ScrollView> scroll;
    Ref<Grid> grid;
    Ref<PrivilegeNormalGiftItem> preItem;
    Ref<PrivilegeSpecialGiftCtrl> special;
    FIELDS(UIRootComponent, tabs, normalObj, scroll, grid, preItem, special)

    // Opens the window on a tab, or turns an open window to it; 0 stands for the first tab.
    static PrivilegeGiftCtrl* Create(int tabId);

    void OnCreate() override;

  private:
    void InitTab(int tabId);
    void OpenTab(int number);
    void ShowData() override;
    void ShowGifts();
    void OnLoaded();

    std::vector<int> tabIds_;
    int tabId_ = 0;
};

}  // namespace lordward
