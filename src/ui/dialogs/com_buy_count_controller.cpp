/*
 * Lets the player pick a count between 1 and a limit and shows what that many purchases cost
 * together. Create stores the terms before Init wires the buttons; each change of the count runs
 * through SetCount, which refreshes the display. Buying passes OnSure's checks and then Choose,
 * which closes the dialog and reports the count.
 */
#include "ui/dialogs/com_buy_count_controller.h"

#include <algorithm>

#include "config/language_tool.h"
#include "ui/controls/held_button.h"
#include "ui/display/item_texts.h"
#include "ui/hooks.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ComBuyCountController);

ComBuyCountController* ComBuyCountController::Create(int costType, std::vector<int> prices, int total,
                                                     IntDelegate callback, int boughtCount) {
    auto* dialog = UIComponent::Create<ComBuyCountController>("ComBuyCountPanel");
    dialog->costType_ = costType;
    dialog->costList_ = std::move(prices);
    dialog->totalNum_ = total;
    dialog->mCallback_ = std::move(callback);
    dialog->boughtCount_ = boughtCount;
    // Has to come after the fields are set: it leads through InitFixed and SetCount to
    // RefreshCount, which shows the limit and the cost.
    dialog->Init();
    return dialog;
}

void ComBuyCountController::Init() {
    InitFixed();
    // Stops at 1, so the count never falls to zero by this button.
    HeldButton::Listen(reduceBtn.Get(), Bind(this, [this] { SetCount(std::max(curNum_ - 1, 1)); }));
    HeldButton::Listen(addBtn.Get(), Bind<&ComBuyCountController::OnAdd>(this));
    BindClick(cancelBtn, Bind<&ComBuyCountController::End>(this));
    BindClick(buyBtn, Bind<&ComBuyCountController::OnSure>(this));
}

void ComBuyCountController::OnAdd() {
    // At the limit the count stays as it is, and a tip appears only if limitTip has been set.
    if (curNum_ < totalNum_) return SetCount(curNum_ + 1);
    if (!limitTip.empty()) WeakTipCtrl::CreateTip(limitTip);
}

void ComBuyCountController::InitFixed() {
    titleLab->SetText(LanguageTool::GetText("buy_count"));
    buyBtnLab->SetText(LanguageTool::GetText("buy"));
    cancelBtnLab->SetText(LanguageTool::GetText("cancel"));
    if (costIcon) costIcon->SetSprite(GameUtil::GetItemIconOfId(costType_));
    SetCount(1);
}

void ComBuyCountController::SetCount(int count) {
    curNum_ = count;
    RefreshCount();
}

// Adds up the prices from the first purchase not yet made. With prices 10, 20, 30, one already
// bought and a count of 3, it takes indexes 1, 2 and 3, the last held at 2: 20 + 30 + 30 = 80.
// Without prices the cost is 0.
std::int64_t ComBuyCountController::GetCost() const {
    if (costList_.empty()) return 0;
    std::int64_t cost = 0;
    for (int i = boughtCount_; i < boughtCount_ + curNum_; ++i) {
        cost += costList_[std::min<std::size_t>(i, costList_.size() - 1)];
    }
    return cost;
}

void ComBuyCountController::RefreshCount() {
    buyNumLab->SetText(FormatText("{0}/{1}", curNum_, totalNum_));
    if (mItemNum) mItemNum->SetText(GameUtil::GetPrice(GetCost()));
}

void ComBuyCountController::OnSure() {
    // The count starts at 1 even when the limit is 0, so this case has to be caught here.
    if (totalNum_ < 1) {
        WeakTipCtrl::CreateTip("today_buy_full_limit");
    } else if (uiHooks.canPay(costType_, GetCost())) {
        Choose();
    }
}

void ComBuyCountController::Choose() {
    // A second call after closing ends here, which keeps the callback to one run.
    if (IsClosed()) return;
    End();
    mCallback_(curNum_);
}

}  // namespace lordward
