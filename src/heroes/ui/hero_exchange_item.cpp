/*
 * Shows one hero's fragment with its price and the number that may still be bought, and handles
 * the purchase. SetInfo can be called again to give the cell another hero. A tap goes through
 * OnButton, which tests the conditions and opens a number dialog; its answer goes to Exchange,
 * which asks the server and then calls onBought_.
 */
#include "heroes/ui/hero_exchange_item.h"

#include <algorithm>

#include "config/language_tool.h"
#include "hero_entity.pb.h"
#include "hero_exchange_entity.pb.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/heroes.h"
#include "ui/dialogs/confirm_num_dlg.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HeroExchangeItem);

void HeroExchangeItem::SetInfo(const HeroEntity& hero, SystemDelegate::VoidDelegate onBought) {
    hero_ = &hero;
    onBought_ = std::move(onBought);
    item->Init(hero.DebrisId(), 0, 1);
    itemName->SetText(LanguageTool::GetText(hero.Name()));
    BindClick(button, Bind<&HeroExchangeItem::OnButton>(this));
    const HeroExchangeEntity* row = HeroManager::Instance().GetHeroExchangeEntity(hero.Quality());
    if (!row || row->BuyInfo().empty()) return;
    const bool isEnough = KnapsackManager::Instance().IsCostEnough(row->BuyInfo(), false);
    // Only the first entry of the price is displayed, while the test above covers the whole list.
    price->SetPriceShow(row->BuyInfo()[0].Type(), row->BuyInfo()[0].Num());
    limitLab->SetText(LanguageTool::GetText("left_exchange_count", LeftCount()));
    // A tap on the grey button tells the reason.
    const bool canBuy = isEnough && LeftCount() > 0 && HeroManager::Instance().IsOwnHero(hero.Id());
    button->Get<Sprite>()->SetLook(canBuy ? Look::Normal : Look::Grey);
}

int HeroExchangeItem::LeftCount() const {
    const HeroManager& heroes = HeroManager::Instance();
    const HeroExchangeEntity* row = heroes.GetHeroExchangeEntity(hero_->Quality());
    // Never negative: a limit of 10 with 12 already bought gives 0. Without an exchange row
    // nothing is left either.
    return row ? std::max(row->CountLimit() - heroes.GetExchangeCount(hero_->DebrisId()), 0) : 0;
}

void HeroExchangeItem::OnButton() {
    const HeroExchangeEntity* row = HeroManager::Instance().GetHeroExchangeEntity(hero_->Quality());
    // Ownership is tested first, then the limit, then the price, so a player who fails several
    // tests sees one tip.
    if (!HeroManager::Instance().IsOwnHero(hero_->Id())) {
        WeakTipCtrl::CreateTip("hero_fragment_exchange_not_own_hero");
    } else if (LeftCount() < 1) {
        WeakTipCtrl::CreateTip("not_enough_for_left_exchange_count");
    } else if (row && KnapsackManager::Instance().IsItemEnoughWithTip(row->BuyInfo(), true)) {
        const auto& cost = row->BuyInfo()[0];
        // With 250 tokens at 40 each, 6 are payable; if 4 are left, the dialog allows 4. The max
        // keeps a price of 0 from dividing by zero.
        const std::int64_t payable =
            KnapsackManager::Instance().GetItemNum(cost.Type()) / std::max(cost.Num(), 1);
        // The minimum is taken in 64 bits, and since LeftCount is an int the result fits the cast.
        const int most = static_cast<int>(std::min<std::int64_t>(payable, LeftCount()));
        // When the player has chosen, the list may be in another order, and this cell may show another hero.
        const auto exchange = [this, fragment = hero_->DebrisId()](int count) { Exchange(fragment, count); };
        auto* dialog = ConfirmNumDlg::CreateNumPanel(most, nullptr, Bind(this, exchange));
        dialog->RefreshUI(LanguageTool::GetText("function_name_56"), "", "", LanguageTool::GetText("cancel"),
                          LanguageTool::GetText("hero_fragment_exchange_item_btn_text"));
        dialog->ShowItem(hero_->DebrisId());
        dialog->SetPrice({{cost.Type(), cost.Num()}});
        // The tip about the limit is set only when the limit, not the tokens, holds the number
        // down, as with 4 left and 6 payable.
        if (LeftCount() < payable) dialog->limitTip = "exchange_count_limit";
    }
}

// The fragment is a parameter because hero_ may have changed since the dialog opened.
void HeroExchangeItem::Exchange(int fragment, int count) {
    Ask(NetProtocol::HERO_FRAGMENT_DECOMPOSE_EXCHANGE, {{"type", fragment}, {"num", count}},
        Bind(this, [this] { onBought_(); }));
}

}  // namespace lordward
