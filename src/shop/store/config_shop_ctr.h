#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A feature's own shop: a tab for each of its stores. Their goods stand in the goods table and never change.
class ConfigShopCtr : public UIComponent {
  public:
    Ref<TabStrip> topTabs;
    Ref<ScrollView> contentSV;
    Ref<Grid> contentGrid;
    Ref<SceneObject> goodItemPrefab;
    std::vector<int> storeTypes;  // by tab
    FIELDS(UIComponent, topTabs, contentSV, contentGrid, goodItemPrefab, storeTypes)

    // The first store, unless the shop has this one.
    void Init(int defaultStoreType);

  private:
    void OnSelectedTab(int number);
    void ShowData() override;

    int curStoreType_ = 0;
};

class MagicTowerShopCtrl : public ConfigShopCtr {
  public:
    static constexpr const char* PATH = "MagicTowerShopPanel";

    static void Create(int storeType);
};

}  // namespace lordward
