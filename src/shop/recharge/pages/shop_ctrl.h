#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "shop/recharge/pages/free_video_ctrl.h"
#include "shop/recharge/pages/month_card_ctrl.h"
#include "shop/recharge/pages/shop_diamond_item_ctrl.h"
#include "shop/vip/vip_controller.h"
#include "ui/controls/tab_strip.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

// The window in which money is spent: the cards, the diamonds, the VIP levels, and rewards without films.
class ShopCtrl : public UIRootComponent, public PagedWindow {
  public:
    static constexpr const char* PATH = "ShopPanel";

    Ref<Sprite> background;
    Ref<TabStrip> tabs;
    std::vector<Ref<SceneObject>> pages;  // in the order of ShopPageType
    Ref<MonthCardCtrl> monthCard;
    Ref<VIPController> vip;
    Ref<FreeVideoCtrl> freeVideo;
    Ref<Grid> diamondGrid;
    Ref<ShopDiamondItemCtrl> diamondCell;
    FIELDS(UIRootComponent, background, tabs, pages, monthCard, vip, freeVideo, diamondGrid, diamondCell)

    // Opens the window on a page, which shows once the goods have come. None if the edition sells nothing for
    // money.
    static ShopCtrl* Create(int pageType);

    void SwithPage(int pageType) override;

  private:
    void OnGoods();
    void OnTab(int pageType);
    void ShowData() override;

    int page_ = 0;  // the page, which shows once the goods have come
    bool hasGoods_ = false;
};

}  // namespace lordward
