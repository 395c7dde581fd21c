/*
 * Shows the contents of one gift and sells the chosen number of it. Create fills in what stays the
 * same, ShowData what changes with purchases, and the chooser calls ShowPrice to keep the total in
 * step. The dialog stores only the tab and gift ids and asks the manager for the gift each time,
 * since a reload would leave a stored pointer dangling.
 */
#include "shop/privilege/privilege_normal_detail_ctrl.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "shop/privilege/buy_privilege_gift.h"
#include "shop/privilege/privilege_gift_mgr.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(PrivilegeNormalDetailCtrl);

PrivilegeNormalDetailCtrl* PrivilegeNormalDetailCtrl::Create(const PrivilegeGiftInfo& gift,
                                                             SystemDelegate::VoidDelegate onOrdered) {
    auto* dialog = UIComponent::Create<PrivilegeNormalDetailCtrl>("PrivilegeNormalDetailPanel");
    dialog->tabId_ = gift.tabId;
    dialog->giftId_ = gift.giftId;
    dialog->onOrdered_ = std::move(onOrdered);
    dialog->titleLab->SetText(gift.giftName);
    dialog->contentLab->SetText(gift.desc);
    ShowRewards(*dialog->grid, gift.rewardInfo);
    // The limit of 1 is provisional; ShowData sets the real one.
    dialog->count->Init(1, 1, Bind<&PrivilegeNormalDetailCtrl::ShowPrice>(dialog));
    return dialog;
}

void PrivilegeNormalDetailCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(buyBtn, Bind<&PrivilegeNormalDetailCtrl::OnBuy>(this));
    BindClick(closeBtn, Bind<&PrivilegeNormalDetailCtrl::End>(this));
    BindClick(maskObj, Bind<&PrivilegeNormalDetailCtrl::End>(this));
}

const PrivilegeGiftInfo* PrivilegeNormalDetailCtrl::Gift() const {
    return PrivilegeGiftMgr::Instance().GetGiftInfoById(tabId_, giftId_);
}

// For money the player can only buy one gift at a time.
void PrivilegeNormalDetailCtrl::ShowData() {
    const PrivilegeGiftInfo* gift = Gift();
    // The gift is no longer in the manager's list, so there is nothing left to show.
    if (!gift) return End();
    buyValueLab->SetText(FormatText("{0} {1}", LanguageTool::GetText("limit_text"), gift->Left()));
    count->Owner()->SetActive(gift->IsForDiamonds());
    // A gift for diamonds with a limit of 5, of which 2 are bought, lets the player choose up to
    // 3.
    count->SetMost(gift->IsForDiamonds() ? gift->Left() : 1);
    ShowPrice();
}

void PrivilegeNormalDetailCtrl::ShowPrice() {
    if (const PrivilegeGiftInfo* gift = Gift()) buyBtn->Show(*gift, count->Count());
}

void PrivilegeNormalDetailCtrl::OnBuy() {
    const PrivilegeGiftInfo* gift = Gift();
    if (IsClosed() || !gift) return;
    // A purchase for diamonds closes the dialog once the server has given the gift. An order for
    // money also loads the gifts anew and informs the opener through onOrdered_.
    BuyPrivilegeGift(*gift, count->Count(), Bind<&PrivilegeNormalDetailCtrl::End>(this), Bind(this, [this] {
        End();
        PrivilegeGiftMgr::Instance().LoadPrivilegeGiftInfo();
        onOrdered_();
    }));
}

}  // namespace lordward
