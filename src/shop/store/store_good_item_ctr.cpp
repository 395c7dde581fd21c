/*
 * Fills the cards of a store from the offers of ShopManager. ShowAll fits the number of cards to
 * the offers and gives each visible card its own; Show keeps a copy and draws item, price and
 * limits from it, so offer_ has to be set before these steps. A tap hands the same offer to the
 * buying window, together with onBought_.
 */
#include "shop/store/store_good_item_ctr.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "items/fragments.h"
#include "items/knapsack_manager.h"
#include "publishing/videos/gg_type.h"
#include "publishing/videos/video_placement.h"
#include "shop/shop_manager.h"
#include "shop/store/buy_tip_ctrl.h"
#include "shop/store_types.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/display/item_texts.h"
#include "ui/display/short_number.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StoreGoodItemCtr);

void StoreGoodItemCtr::OnCreate() { BindClick(buyBtn, Bind<&StoreGoodItemCtr::OnBuy>(this)); }

void StoreGoodItemCtr::ShowAll(Grid& grid, SceneObject& cell, int storeType,
                               const SystemDelegate::VoidDelegate& onBought) {
    const std::vector<StoreOffer> offers = ShopManager::Instance().Offers(storeType);
    // Cards from an earlier call are used again and surplus ones are only hidden: 8 cards for 5
    // offers leave the last 3 inactive, and 10 offers add 2 copies. A card may thus have held
    // another good, so Show has to set each part anew, even to an empty text.
    std::vector<SceneObject*> cells = grid.ChildList();
    while (cells.size() < offers.size()) cells.push_back(cell.Copy(grid.Owner()));
    for (std::size_t i = 0; i < cells.size(); ++i) {
        cells[i]->SetActive(i < offers.size());
        if (i >= offers.size()) continue;
        cells[i]->SetName("good_" + std::to_string(offers[i].goodId));
        cells[i]->Get<StoreGoodItemCtr>()->Show(offers[i], onBought);
    }
    grid.Reposition();
}

void StoreGoodItemCtr::Show(const StoreOffer& offer, SystemDelegate::VoidDelegate onBought) {
    offer_ = offer;
    onBought_ = std::move(onBought);
    ShowItem();
    ShowPrice();
    ShowLimits();
}

void StoreGoodItemCtr::ShowItem() {
    const auto& [type, num] = offer_.reward;
    quality->SetQuality(offer_.IsSoldOut() ? 0 : GameUtil::GetItemQuality(type));
    icon->SetSprite(GameUtil::GetItemIconOfId(type));
    icon->SetLook(offer_.IsSoldOut() ? Look::Grey : Look::Normal);
    icon->SetAlpha(offer_.IsSoldOut() ? 0.5f : 1);
    numLab->SetText(num > 1 ? GameUtil::GetCustomUnit(num) : "");
    goodName->SetText(GameUtil::GetItemNameById(type));
    // With 12 owned and 50 needed, ownLab gets both numbers; with 0 needed, the fragment mark and
    // the text disappear.
    const int needed = FragmentsNeeded(type);
    fragmentObj->SetActive(needed > 0);
    ownLab->SetText(needed > 0
                        ? LanguageTool::GetText(
                              "show_item_num",
                              GameUtil::GetShortNumber(KnapsackManager::Instance().GetItemNum(type)), needed)
                        : "");
}

void StoreGoodItemCtr::ShowPrice() {
    // The price isn't a Stake here: a tap only opens the window in which the player decides.
    ResourceCtrl::BindResourceController(*costLab, *costIcon, offer_.cost.type, offer_.cost.num)
        ->SetEnabled(false);
    // A discount of -1 or 0 counts as none. The method then returns early, as OldPrice would be 0.
    const bool isReduced = offer_.discount > 0 && !offer_.IsSoldOut();
    discountObj->SetActive(isReduced);
    oldPrice->SetActive(isReduced);
    if (!isReduced) return;
    discount->SetText(LanguageTool::GetText("discount", offer_.discount));
    agoIcon->SetSprite(GameUtil::GetItemIconOfId(offer_.cost.type));
    agoCost->SetText(GameUtil::GetPrice(offer_.OldPrice()));
}

void StoreGoodItemCtr::ShowLimits() {
    const std::string obstacle = offer_.Obstacle();
    const bool isForSale = !offer_.IsSoldOut();
    // The number left is told only for a good that can be bought now. An obstacle is told in
    // limitLab instead, and an offer without a limit has no number. As sold-out goods are
    // excluded, the number is at least 1.
    const bool tellsLeft = isForSale && obstacle.empty() && offer_.left;
    limitBuyNum->SetText(
        tellsLeft ? FormatText("{0} {1}", LanguageTool::GetText("limit_buy_count"), *offer_.left) : "");
    limitLab->SetText(isForSale ? obstacle : "");
    // Goods of the VideoStore are had through adObj, so buyBtn is hidden for them. Other goods
    // pass nullptr, which also clears the placement of a card used before for a video good.
    const bool isForFilms = offer_.storeType == StoreType::VideoStore && isForSale;
    adObj->Init(isForFilms ? VideoPlacement::Offer(
                                 {.kind = GGType::VideoStore, .id = offer_.goodId, .isLimited = false})
                           : nullptr,
                onBought_);
    buyBtn->SetActive(isForSale && !isForFilms);
    boughtObj->SetActive(!isForSale);
    // A tap on a grey button tells why the good can't be bought.
    buyBtn->Get<Sprite>()->SetLook(obstacle.empty() ? Look::Normal : Look::Grey);
}

void StoreGoodItemCtr::OnBuy() {
    // Asked again at the tap, because the storey or the guild level may have changed since the
    // card was drawn. ShowLimits has hidden buyBtn for a sold-out good, so only the obstacle is
    // tested.
    const std::string obstacle = offer_.Obstacle();
    if (!obstacle.empty()) return (void)WeakTipCtrl::Create(obstacle);
    BuyTipCtrl::Create(offer_, onBought_);
}

}  // namespace lordward
