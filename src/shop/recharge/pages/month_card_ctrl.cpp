/*
 * Shows the month card and the life card and sells them through GoPay. ShowData gives the good of
 * each card to a RechargeCardItem and then writes into its state label whether the player owns it.
 * The buy handlers fetch the good again at the tap and do nothing if it is gone. SetDel has to
 * supply the callback before a purchase.
 */
#include "shop/recharge/pages/month_card_ctrl.h"

#include "config/language_tool.h"
#include "player/player_info.h"
#include "shop/recharge/go_pay.h"
#include "shop/recharge/recharge_manager.h"
#include "ui/display/button_looks.h"
#include "ui/display/item_texts.h"
#include "ui/resources/resource_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(RechargeCardItem);
REGISTER_COMPONENT(MonthCardCtrl);

// Zero days means that the card still lasts, but for less than a day, so it gets a text of its own
// instead of a count of 0.
static std::string TimeLeft(int days) {
    if (days == 0) return LanguageTool::GetText("month_card_last_hours");
    return LanguageTool::GetText("month_card_residue_day", days);
}

void RechargeCardItem::Show(const ShopItemConfig* card, const char* descKey) {
    buyBtn->SetActive(card);
    // Missing rewards are replaced by empty ones, so the text can be built from none, one or two
    // gifts without reading past the end. Further gifts aren't mentioned.
    const std::vector<Reward> gifts = card ? card->giftInfo : std::vector<Reward>();
    const Reward first = gifts.empty() ? Reward() : gifts[0];
    const Reward second = gifts.size() > 1 ? gifts[1] : Reward();
    // Only the second reward is named, and only if its type is positive; the first one contributes
    // just its number.
    const std::string secondName = second.type > 0 ? GameUtil::GetItemNameById(second.type) : "";
    descLab->SetText(card ? LanguageTool::GetText(descKey, first.num, secondName, second.num) : "");
    priceLab->SetText(card ? card->PriceText() : "");
}

MonthCardCtrl* MonthCardCtrl::Create(SceneObject* parent) {
    return ResourceManager::Instance().Create(PATH, parent)->Get<MonthCardCtrl>();
}

void MonthCardCtrl::OnCreate() {
    month->titleLab->SetTextKey("month_card_title1");
    life->titleLab->SetTextKey("life_card_title1");
    BindClick(month->buyBtn, Bind<&MonthCardCtrl::OnBuyMonth>(this));
    BindClick(life->buyBtn, Bind<&MonthCardCtrl::OnBuyLife>(this));
}

void MonthCardCtrl::ShowData() {
    const RechargeManager& shop = RechargeManager::Instance();
    month->Show(shop.GetGoodOfType(ShopItemConfig::MonthCard), "month_card_des");
    life->Show(shop.GetGoodOfType(ShopItemConfig::LifeCard), "life_card_des");
    // The ownership is tested first because TimeLeft reads 0 as the last hours of a card, not as
    // the lack of one.
    month->stateLab->SetText(shop.IsOwnMonthCard() ? TimeLeft(shop.GetMonthCardResidue()) : "");
    life->stateLab->SetText(shop.IsOwnLifeCard() ? LanguageTool::GetText("already_bought") : "");
    constexpr int yellow = 1;
    // The button of an owned life card changes its state but isn't hidden here. OnBuyLife makes
    // its own test for a repeated purchase.
    if (shop.IsOwnLifeCard()) GameUtil::SetButtonState(life->buyBtn.Get(), yellow, true);
}

void MonthCardCtrl::OnBuyMonth() {
    // Unlike the life card, the month card is ordered without a test for an earlier purchase.
    if (const auto* card = RechargeManager::Instance().GetGoodOfType(ShopItemConfig::MonthCard)) {
        GoPay(*card, onOrdered_);
    }
}

void MonthCardCtrl::OnBuyLife() {
    const auto* card = RechargeManager::Instance().GetGoodOfType(ShopItemConfig::LifeCard);
    if (!card) return;
    // The life card is sold once: if its store id has been paid for before, the player gets a tip
    // and no order is made.
    if (!PlayerInfo::Instance().isFirstRecharge(card->iapId)) {
        return (void)WeakTipCtrl::CreateTip("already_bought_life_card");
    }
    GoPay(*card, onOrdered_);
}

}  // namespace lordward
