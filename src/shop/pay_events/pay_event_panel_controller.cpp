/*
 * Shows the rewards for recharging on two tabs and lets the player collect them. OnTab stores the
 * event in event_, and ShowData, ShowRows and OnMain all work from it. PlayerManager supplies the
 * gift's state, which decides whether the main button leads to the shop, requests the gift or is
 * hidden.
 */
#include "shop/pay_events/pay_event_panel_controller.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "pay_event_entity.pb.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "publishing/game_platform.h"
#include "ui/display/item_texts.h"
#include "ui/display/number_texts.h"
#include "ui/lists/cells.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(PayEventPanelController);

namespace {

// The order is that of the tabs: OnTab uses the tab's number as an index here, and ShowData sets
// the red marks by the same index.
constexpr PayEvent events[] = {PayEvent::FIRST_RECHARGE, PayEvent::ADD_RECHARGE};

bool IsDue(PayEvent event) {
    const PayEventInfo* gift = PlayerManager::Instance().GetCurrentPayEvent(event);
    // A missing gift isn't due; status 0 means reached but not yet taken.
    return gift && gift->status == 0;
}

// Some editions have pictures of their own.
std::string PictureOf(PayEvent event) {
    const bool showsPrize = GamePlatform::IsPemrick();
    if (event == PayEvent::FIRST_RECHARGE) return showsPrize ? "pay_event_1_29" : "pay_event_1";
    const auto& rows = PlayerManager::Instance().GetCurPayEvent(event);
    // Both lists are checked before their first elements are read; otherwise a fixed picture is
    // used.
    if (showsPrize && !rows.empty() && rows[0]->rewardinfo_size() > 0) {
        return GameUtil::GetItemIconOfId(rows[0]->rewardinfo(0).type());
    }
    return GamePlatform::IsSelvora() ? "pay_event_2_5" : "pay_event_2";
}

// Greets the player with the window until he takes the first gift.
[[maybe_unused]] const bool greets =
    GotoFucManager::RegisterGreeting(GotoFucManager::Greeting::FirstRecharge, [] {
        const PayEventInfo* gift = PlayerManager::Instance().GetCurrentPayEvent(PayEvent::FIRST_RECHARGE);
        // Unlike in IsDue, a missing gift counts here, so players who haven't recharged yet are
        // greeted too.
        return (!gift || gift->status == 0) && PayEventPanelController::Create();
    });

}  // namespace

PayEventPanelController* PayEventPanelController::Create() {
    return UIComponent::Create<PayEventPanelController>(PATH);
}

void PayEventPanelController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&PayEventPanelController::End>(this));
    BindClick(mainBtn, Bind<&PayEventPanelController::OnMain>(this));
    tabs->Init({{"pay_event_tab_1"}, {"pay_event_tab_2"}}, Bind<&PayEventPanelController::OnTab>(this));
}

void PayEventPanelController::OnTab(int tab) {
    // The event must be set before ShowData reads it.
    event_ = events[tab];
    ShowData();
    // The new tab's rows start at the top, not where the last tab was scrolled to.
    rewardSV->ResetPosition();
}

void PayEventPanelController::ShowData() {
    const PlayerManager& player = PlayerManager::Instance();
    // The enum's value is part of the text keys, so renumbering the events would need new keys.
    const int number = static_cast<int>(event_);
    const bool isFirst = event_ == PayEvent::FIRST_RECHARGE;
    picture->SetSprite(PictureOf(event_));
    for (std::size_t i = 0; i < std::size(events); ++i) tabs->SetRed(static_cast<int>(i), IsDue(events[i]));
    titleLab->SetTextKey(FormatText("pay_event_title_{0}", number));
    // A negative total is shown as 0.
    const int total = static_cast<int>(std::max<std::int64_t>(PlayerInfo::Instance().MoneyTotal, 0));
    totalLab->SetText(isFirst ? ""
                              : FormatText("[88c6ff]{0}: [-][ffb800]{1}[-]",
                                           LanguageTool::GetText("recharge_total"),
                                           GameUtil::GetDiamonToMoney(total)));
    const PayEventInfo* gift = player.GetCurrentPayEvent(event_);
    // Without a gift the button says go_pay, with status 0 it says get_reward, and above 0
    // takenObj replaces it.
    const bool isTaken = gift && gift->status > 0;
    mainBtn->SetActive(!isTaken);
    takenObj->SetActive(isTaken);
    mainLab->SetTextKey(gift ? "get_reward" : "go_pay");
    ShowRows();
}

void PayEventPanelController::ShowRows() {
    const auto& rows = PlayerManager::Instance().GetCurPayEvent(event_);
    // The first row supplies the target for the whole event; without rows the text gets an empty
    // one.
    const std::string target = rows.empty() ? "" : GameUtil::GetDiamonToMoney(rows[0]->Target());
    eventLab->SetText(LanguageTool::GetText(FormatText("pay_event_{0}", static_cast<int>(event_)), target));
    // Counts from 0 across the cells; the item adds 1 for its title.
    int index = 0;
    FillCells(rewardGrid, rewardItem, rows,
              [&](PayEventRewardItem& item, const PayEventEntity* row) { item.Init(*row, index++); });
}

void PayEventPanelController::OnMain() {
    // A tap may still arrive when the window is closed, and must neither send a request nor open
    // the shop.
    if (IsClosed()) return;
    const PayEventInfo* gift = PlayerManager::Instance().GetCurrentPayEvent(event_);
    if (!gift) {
        End();
        return GotoFucManager::Instance().GotoMainShop(ShopPageType::Diamond);
    }
    if (gift->status > 0) return;
    // The request wants the enum's value less one, whereas the text keys use the value itself.
    Ask(NetProtocol::ON_GET_PAY_REWARD, {{"type", static_cast<int>(event_) - 1}, {"id", gift->id}});
}

}  // namespace lordward
