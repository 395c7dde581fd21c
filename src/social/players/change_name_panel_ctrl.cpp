/*
 * Lets the player type a name or draw a random one, and sends it to the server. A rename card
 * makes the change free; without one, the price in diamonds must be there before anything is sent.
 * The panel stays open until OnChanged reports success, so a refused name can be edited and sent
 * again.
 */
#include "social/players/change_name_panel_ctrl.h"

#include "config/global_config.h"
#include "config/language_manager.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "items/knapsack_type.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ChangeNamePanelCtrl);

namespace {

constexpr int renameCard = 10019;

int Price() { return GlobalConfig::Instance().changePlayerNameMoneyCost; }

}  // namespace

bool ChangeNamePanelCtrl::HasCard() { return KnapsackManager::Instance().IsItemEnough(renameCard, 1); }

void ChangeNamePanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(randomBtn, Bind<&ChangeNamePanelCtrl::OnRandom>(this));
    BindClick(sureBtn, Bind<&ChangeNamePanelCtrl::OnSure>(this));
    BindClick(cancelBtn, Bind<&ChangeNamePanelCtrl::End>(this));
    BindClick(maskBg, Bind<&ChangeNamePanelCtrl::End>(this));
    ResourceCtrl::BindResourceController(price.Get(), KnapsackType::Diamond, Price());
    // The choice between free and paid is shown as it stands on opening. OnSure asks for the card
    // again at the click.
    freeObj->SetActive(HasCard());
    costObj->SetActive(!HasCard());
    const GlobalConfig& settings = GlobalConfig::Instance();
    nameInput->hint->SetText(LanguageTool::GetText("change_name_input_default", settings.playerNameMinLength,
                                                   settings.playerNameMaxLength));
    nameInput->Select();
}

void ChangeNamePanelCtrl::OnRandom() {
    const auto lord = static_cast<SuzerainType>(PlayerManager::Instance().GetMainHeroType());
    // The random name depends on the type of the player's main hero.
    nameInput->SetText(LanguageManager::GetInstance().GetRandomName(lord));
    nameInput->Select();
}

void ChangeNamePanelCtrl::OnSure() {
    // Keeps a click that arrives after closing from sending another request.
    if (IsClosed()) return;
    nameInput->Select();  // the player can mend a refused name at once
    // With a card the diamonds aren't looked at, as the first condition already fails.
    if (!HasCard() && !KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::Diamond, Price(), true))
        return;
    PlayerInfo::Instance().SendChangeNameMsg(nameInput->Text(), Bind<&ChangeNamePanelCtrl::OnChanged>(this),
                                             true);
}

void ChangeNamePanelCtrl::OnChanged() {
    WeakTipCtrl::CreateTip("change_name_succed");
    End();
}

}  // namespace lordward
