#pragma once

#include <cstdint>
#include <vector>

#include "engine/ui/widgets.h"
#include "shop/store/store_good_item_ctr.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

// The stores: a tab at the side for each kind, a tab above the goods for each store of that kind. Stores
// whose goods the server deals get new ones from time to time, or at once for a price.
class StoreCtrl : public UIRootComponent {
  public:
    static constexpr const char* PATH = "StorePanel";

    Ref<TabStrip> tabs, topTabs;
    Ref<Grid> contentGrid;
    Ref<ScrollView> contentSV;
    Ref<SceneObject> preItem, refreshBtn;
    Ref<Label> timeLab, tipLab, refreshNum;
    Ref<Sprite> refreshIcon;
    FIELDS(UIRootComponent, tabs, topTabs, contentGrid, contentSV, preItem, refreshBtn, timeLab, tipLab,
           refreshNum, refreshIcon)

    // Tab 1 stands for the first one that suits the player.
    static StoreCtrl* Create(int tabId);
    // What a window's frame counts while it shows a store.
    static const std::vector<int>& CoinsOf(int storeType);

    void SetCurTabs(int tabId);

    void OnCreate() override;

  private:
    void BuildTabs();
    int FirstTab() const;
    void OnTab(int number);
    void OnLockedTab(int number);
    void OnTopTab(int number);
    void Refresh();
    void ShowData() override;
    void ShowRefreshCost();

    void Tick();
    void CountDownTo(std::int64_t end);
    void RefreshByItself();
    void OnRefresh();
    void PayRefresh(const Reward& cost, std::int64_t dueTime);
    void RefreshData();

    std::vector<int> tabIds_;
    std::vector<int> storeTypes_;  // of the open tab
    int curType_ = 0;
    bool hasRefreshedItself_ = false;
    bool isCanRequest_ = true;
};

}  // namespace lordward
