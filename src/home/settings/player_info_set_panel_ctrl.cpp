/*
 * Runs the player's window, in which one page is visible at a time. Create opens the window and
 * picks the page, and later presses on the tabs go through the same SwitchPage. The choice of
 * heads is a second view of the personal page without a tab of its own, so SwitchPersonInfoPage
 * swaps the two and leaves curPageType alone.
 */
#include "home/settings/player_info_set_panel_ctrl.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "engine/ui/pending_click.h"
#include "net/session_manager.h"
#include "social/players/change_head_ctrl.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(PlayerInfoPageCtrl);
REGISTER_COMPONENT(PlayerInfoSetPanelCtrl);
// Without values the window opens on the player's data, otherwise the first value is the page
// type.
OPENS(PlayerInfo, PlayerInfoSetPanelCtrl,
      values.empty() ? PlayerInfoSetPanelCtrl::PageType::PersonInfo : values[0]);
OPENS(Notice, PlayerInfoSetPanelCtrl, PlayerInfoSetPanelCtrl::PageType::Notice);

void PlayerInfoPageCtrl::OnStart() {
    nameLab->SetText(LanguageTool::GetText("player_info_page_" + std::to_string(pageType)));
}

void PlayerInfoPageCtrl::SetSelect(bool on) {
    selectFrame->SetActive(on);
    nameLab->SetColor(on ? Rgb(0x4a2c05) : Rgb(0xf4f1e6));
    // The selected tab takes no touches, the others do.
    SetTouchable(Owner(), !on);
}

PlayerInfoSetPanelCtrl* PlayerInfoSetPanelCtrl::Create(int type) {
    auto* panel = UIComponent::Create<PlayerInfoSetPanelCtrl>(PATH);
    panel->SwitchPage(type);
    return panel;
}

bool PlayerInfoSetPanelCtrl::HasSocialOffers() {
    return !SessionManager::GetInstance().IsForQA() && GlobalConfig::Instance().quorinSocialSwitch == 1;
}

void PlayerInfoSetPanelCtrl::OnStart() {
    UIComponent::OnStart();
    BindClick(closeBtn, Bind<&PlayerInfoSetPanelCtrl::OnClose>(this));
    for (const auto& tab : pageCtrl) {
        BindClick(tab->Owner(), Bind(this, [this, type = tab->pageType] { SwitchPage(type); }));
    }
    changeHeadPart->Get<ChangeHeadCtrl>()->onChanged = Bind(this, [this] { SwitchPersonInfoPage(false); });
    // The tab is found by using the page type as an index, so the review tab has to be at index 3
    // of pageCtrl.
    At(pageCtrl, int{PageType::Review})->Owner()->SetActive(HasSocialOffers());
}

void PlayerInfoSetPanelCtrl::SwitchPage(int type) {
    // curPageType starts as None, which is no page, so the first real page is not skipped here.
    if (type == curPageType) return;
    curPageType = type;
    for (const auto& tab : pageCtrl) tab->SetSelect(tab->pageType == type);
    personInfoPart->SetActive(type == PageType::PersonInfo);
    // Turning to another page also leaves the choice of heads, so the personal page comes back
    // with the player's data.
    changeHeadPart->SetActive(false);
    gameSetPart->SetActive(type == PageType::GameSet);
    gameNoticePart->SetActive(type == PageType::Notice);
    gameReviewPart->SetActive(type == PageType::Review);
}

void PlayerInfoSetPanelCtrl::SwitchPersonInfoPage(bool isHeads) {
    changeHeadPart->SetActive(isHeads);
    personInfoPart->SetActive(!isHeads);
}

void PlayerInfoSetPanelCtrl::OnClose() {
    // While the heads are shown, the close button only goes back to the player's data. A second
    // press closes the window.
    if (!changeHeadPart->IsActive()) return End();
    // The request for the player's ranks is no part of the click: the window can be closed before the answer.
    PendingClick::GoOn(nullptr, [this] { SwitchPersonInfoPage(false); });
}

}  // namespace lordward
