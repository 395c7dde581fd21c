/*
 * Opens the shop window and switches between its pages. Create hides the pages and requests the
 * goods; when they have come, OnGoods builds the tabs and calls SwithPage, which chooses a tab,
 * and OnTab then shows and prepares that page. Until the goods are there, SwithPage only remembers
 * the page that is wanted.
 */
#include "shop/recharge/pages/shop_ctrl.h"

#include "config/global_config.h"
#include "engine/core/checked.h"
#include "net/platform_meta_data.h"
#include "player/player_manager.h"
#include "publishing/videos/gg_mgr.h"
#include "shop/recharge/recharge_manager.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ShopCtrl);
OPENS(Shop, ShopCtrl, At(values, 0));

namespace {
constexpr int Page(ShopPageType page) { return static_cast<int>(page); }
}  // namespace

ShopCtrl* ShopCtrl::Create(int pageType) {
    if (GlobalConfig::Instance().openRecharge == 0) {
        WeakTipCtrl::CreateTip("recharge_open_limit");
        return nullptr;
    }
    auto* shop = UIComponent::Create<ShopCtrl>(PATH);
    if (PlatformMetaData::Instance().isCopy) shop->background->SetSprite("altar_night");
    for (const auto& page : shop->pages) page->SetActive(false);
    // Set before the request, because OnGoods reads it to choose the first page.
    shop->page_ = pageType;
    RechargeManager::Instance().SendRecharge(Bind<&ShopCtrl::OnGoods>(shop));
    return shop;
}

void ShopCtrl::OnGoods() {
    std::vector<TabStrip::Tab> strip{{"shop_page_month"}, {"shop_page_diamond"}, {"shop_page_vip"}};
    // The optional tab goes last, so the three others keep the positions that match ShopPageType
    // and `pages`.
    if (GGMgr::Instance().IsOpen()) strip.push_back({"free_video"});
    // Starts without a chosen tab; SwithPage below makes the choice.
    tabs->Init(strip, Bind<&ShopCtrl::OnTab>(this), TabStrip::none);
    tabs->SetRed(Page(ShopPageType::VIPDetail), PlayerManager::Instance().VipLevelGiftBuy());
    // Has to precede SwithPage, which otherwise would store the number and show nothing.
    hasGoods_ = true;
    SwithPage(page_);
}

void ShopCtrl::SwithPage(int pageType) {
    // The upper bound leaves out the page for films, whose tab may not exist; it opens by a tap on
    // that tab. Other numbers out of range keep the current page.
    if (pageType < 0 || pageType > Page(ShopPageType::VIPDetail)) return;
    page_ = pageType;
    if (hasGoods_) tabs->Choose(pageType);
}

void ShopCtrl::OnTab(int pageType) {
    for (int page = 0; page < int(pages.size()); ++page) pages[page]->SetActive(page == pageType);
    switch (static_cast<ShopPageType>(pageType)) {
        case ShopPageType::Month:
            // The page gets End as its callback, so the window closes when an order has been taken
            // over.
            return monthCard->SetDel(Bind<&ShopCtrl::End>(this));
        case ShopPageType::Diamond:
            return ShowData();
        case ShopPageType::VIPDetail:
            // Opening the page is enough to remove the red mark; nothing has to be bought.
            PlayerManager::Instance().ClearVipGiftBuy();
            tabs->SetRed(pageType, false);
            return vip->Init();
        case ShopPageType::freeVideo:
            return freeVideo->Init(Bind<&ShopCtrl::End>(this));
    }
}

void ShopCtrl::ShowData() {
    FillCells(diamondGrid, diamondCell, RechargeManager::Instance().GetShopDiamondList(),
              [this](ShopDiamondItemCtrl& cell, const ShopItemConfig& pack) {
                  cell.SetData(pack, Bind<&ShopCtrl::End>(this));
              });
}

}  // namespace lordward
