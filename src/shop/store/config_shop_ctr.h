#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A feature's own shop, with a tab for each of its stores. The goods stand in the table of goods, and never
// change.
class ConfigShopCtr : public UIComponent {
  public:
    Ref<TabStrip> topTabs;
    Ref<ScrollView> contentSV;
    Ref<Grid> contentGrid;
    Ref<SceneObject> goodItemPrefab;
    std::vector<int> storeTypes;  // the store of each tab
    FIELDS(UIComponent, topTabs, contentSV, contentGrid, goodItemPrefab, storeTypes)

    // Opens on this store if the shop has it, otherwise on the first one.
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
