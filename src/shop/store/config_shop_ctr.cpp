/*
 * Fills a shop window with one tab for each entry of storeTypes. Choosing a tab sets the current
 * store, and ShowData, which reads it, draws that store's goods and hands itself on as the
 * callback to draw them again.
 */
#include "shop/store/config_shop_ctr.h"

#include <algorithm>

#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "shop/store/store_ctrl.h"
#include "shop/store/store_good_item_ctr.h"
#include "ui/panels/wnd_panel.h"

namespace lordward {

REGISTER_COMPONENT(MagicTowerShopCtrl);

void ConfigShopCtr::Init(int defaultStoreType) {
    std::vector<TabStrip::Tab> tabs;
    for (int type : storeTypes) tabs.push_back({FormatText("magic_tower_shop_{0}", type)});
    const auto chosen = std::ranges::find(storeTypes, defaultStoreType);
    // With stores 11, 12 and 13, asking for 12 opens tab 1, and an unlisted 20 opens tab 0.
    topTabs->Init(tabs, Bind<&ConfigShopCtr::OnSelectedTab>(this),
                  chosen == storeTypes.end() ? 0 : int(chosen - storeTypes.begin()));
}

void ConfigShopCtr::OnSelectedTab(int number) {
    curStoreType_ = At(storeTypes, number);
    if (WndPanel* frame = GetWndPanel()) frame->SetInfo(StoreCtrl::CoinsOf(curStoreType_));
    ShowData();
    contentSV->ResetPosition();
}

void ConfigShopCtr::ShowData() {
    StoreGoodItemCtr::ShowAll(*contentGrid, *goodItemPrefab, curStoreType_,
                              Bind<&ConfigShopCtr::ShowData>(this));
}

void MagicTowerShopCtrl::Create(int storeType) {
    UIComponent::Create<MagicTowerShopCtrl>(PATH)->Init(storeType);
}

}  // namespace lordward
