/*
 * Draws the page of packs and starts their purchase. ShowData fills the list, and a tap on a cell
 * stores the pack's type in chosen_ and runs ShowData again, so the highlight, the contents and
 * the price all follow from that one number. OnBuy looks the pack up afresh and then goes one of
 * two ways: a pack for diamonds is bought through PromotionGiftData, a pack for money is first
 * checked with the server and then handed to GoPay. Init has to supply the callback before a
 * purchase starts.
 */
#include "shop/promotion/promotion_gift_ctrl.h"

#include <algorithm>
#include <cmath>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "shop/promotion/promotion_gift_data.h"
#include "shop/recharge/go_pay.h"
#include "shop/recharge/recharge_manager.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/display/item_texts.h"
#include "ui/items/reward_grid.h"
#include "ui/lists/cells.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(PromotionGiftItem);
REGISTER_COMPONENT(PromotionGiftCtrl);

namespace {

PromotionGiftData& Promotion() { return PromotionGiftData::Instance(); }

std::string NameOf(const PromotionGiftItemData& pack) {
    return LanguageTool::GetText(FormatText("promotion_gift_{0}", pack.GoodType));
}

// Finds the good by the pack's type together with its store name. The result may be null:
// ShowPrice then hides the buy button, and OnBuy returns.
const ShopItemConfig* GoodOf(const PromotionGiftItemData& pack) {
    return RechargeManager::Instance().GetGoodItem(pack.GoodType, pack.PromotionPrice);
}

}  // namespace

void PromotionGiftItem::Init(const PromotionGiftItemData& pack, bool isChosen) {
    ground->SetSprite(isChosen ? "row_chosen" : "row");
    // A pack may come without rewards, so the first one is read only after the test for an empty
    // list.
    icon->SetSprite(pack.rewardInfo.empty() ? "null" : GameUtil::GetItemIconOfId(pack.rewardInfo[0].type));
    nameLab->SetText(NameOf(pack));
    chosenLab->SetActive(isChosen);
}

PromotionGiftCtrl* PromotionGiftCtrl::Create(SceneObject* parent, SystemDelegate::VoidDelegate onOrdered) {
    auto* page = ResourceManager::Instance().Create(PATH, parent)->Get<PromotionGiftCtrl>();
    page->Init(std::move(onOrdered));
    return page;
}

void PromotionGiftCtrl::OnCreate() { BindClick(buyBtn, Bind<&PromotionGiftCtrl::OnBuy>(this)); }

void PromotionGiftCtrl::ShowData() {
    remainLab->Begin(Promotion().EndTime());
    // If no pack has the type in chosen_, as when a newer list has dropped it, the first pack
    // becomes the choice. An empty list leaves chosen_ alone, and then no pack is shown below.
    if (!Promotion().GetItem(chosen_) && !Promotion().Items().empty())
        chosen_ = Promotion().Items()[0].GoodType;
    FillCells(itemGrid, preItem, Promotion().Items(), [this](PromotionGiftItem& cell, const auto& pack) {
        cell.Init(pack, pack.GoodType == chosen_);
        // The handler keeps the type by value. `pack` refers into the list, which may have been
        // refilled by the time of the tap.
        BindClick(cell.Owner(), Bind(this, [this, type = pack.GoodType] {
                      chosen_ = type;
                      ShowData();
                  }));
    });
    if (const PromotionGiftItemData* pack = Promotion().GetItem(chosen_)) ShowPack(*pack);
}

void PromotionGiftCtrl::ShowPack(const PromotionGiftItemData& pack) {
    nameLab->SetText(NameOf(pack));
    ShowRewards(*rewardGrid, pack.rewardInfo);
    // Limit 5 with 2 bought shows "3/5"; limit 3 with 4 bought shows "0/3", not a negative count.
    // A limit below 1 leaves the label empty.
    const int left = std::max(pack.LimitCount - pack.BoughtCount, 0);
    remainCountLab->SetText(
        pack.LimitCount < 1
            ? ""
            : FormatText("{0} {1}/{2}",
                         LanguageTool::GetText(pack.isDaily ? "limit_day_buy_count" : "limit_buy_count"),
                         left, pack.LimitCount));
    // ShowPrice has to come after this line, since it hides buyBtn again when a pack for money has
    // no good. In the other order the button would come back.
    buyBtn->SetActive(!pack.IsSoldOut());
    noBtn->SetActive(pack.IsSoldOut());
    ShowPrice(pack);
}

void PromotionGiftCtrl::ShowPrice(const PromotionGiftItemData& pack) {
    costIcon->Owner()->SetActive(pack.IsForDiamonds());
    costIcon1->Owner()->SetActive(pack.IsForDiamonds());
    if (pack.IsForDiamonds()) {
        // PromotionMoney is CostMoney percent of the full price, so 300 diamonds at 60 percent
        // give 300 * 100 / 60 = 500. The lower bound of 1 keeps a missing percentage from dividing
        // by zero; the old price then stays empty. Uneven results are rounded: 250 at 30 percent
        // shows 833.
        const float full = static_cast<float>(pack.PromotionMoney) * 100 / std::max(pack.CostMoney, 1);
        ResourceCtrl::BindResourceController(*nowPriceLab, *costIcon, KnapsackType::Diamond,
                                             pack.PromotionMoney);
        oldPriceLab->SetText(pack.CostMoney > 0 ? std::to_string(std::lround(full)) : "");
    } else {
        const ShopItemConfig* good = GoodOf(pack);
        if (!good) buyBtn->SetActive(false);
        // The same label serves the packs for diamonds, so it is bound anew with type 0 and amount
        // 0 before it gets the price as text.
        ResourceCtrl::BindResourceController(*nowPriceLab, *costIcon, 0, 0);
        nowPriceLab->SetText(good ? good->PriceText() : "");
        oldPriceLab->SetText(good ? good->FullPriceText(pack.CostPrice) : "");
    }
    // Covers both branches: whichever left the text empty, the old price goes together with its
    // decoration.
    oldPriceObj->SetActive(!oldPriceLab->Text().empty());
}

void PromotionGiftCtrl::OnBuy() {
    const PromotionGiftItemData* pack = Promotion().GetItem(chosen_);
    // The list may have changed since the page was drawn, so the pack is tested again at the tap.
    if (!pack || pack->IsSoldOut()) return;
    if (pack->IsForDiamonds()) {
        if (!KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::Diamond, pack->PromotionMoney,
                                                             true)) {
            return;
        }
        return Promotion().BuyPromotionGift(pack->GoodType);
    }
    // The answer comes later than this call, so the callback below takes a copy of the good
    // instead of this pointer into the shop's data.
    const ShopItemConfig* good = GoodOf(*pack);
    if (!good) return;
    // Asks the server whether the offer still stands.
    Ask(NetProtocol::PROMOTION_GIFT_CHECK, {{"goodType", pack->GoodType}},
        Bind(this, [good = *good, onOrdered = onOrdered_] { GoPay(good, onOrdered); }),
        Bind(this, [this] { onOrdered_(); }));
}

}  // namespace lordward
