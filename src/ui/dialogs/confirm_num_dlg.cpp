/*
 * Lets the player choose a count up to totalNum_ and shows it with the matching price. Every
 * change of total or price ends in RefreshCount, which clamps the count and redraws. The total
 * comes from the caller's getter, read on a timer in OnFrame or when the video button calls
 * ReadTotal.
 */
#include "ui/dialogs/confirm_num_dlg.h"

#include <algorithm>

#include "config/language_tool.h"
#include "engine/core/time.h"
#include "ui/display/item_texts.h"
#include "ui/hooks.h"
#include "ui/items/item_cell.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ConfirmNumDlg);

ConfirmNumDlg* ConfirmNumDlg::CreateNumPanel(int total, VoidIntDelegate getTotal, IntDelegate callback) {
    auto* dialog = UIComponent::Create<ConfirmNumDlg>("ComNumPanel");
    dialog->totalNum_ = total;
    dialog->mCallback_ = std::move(callback);
    // The total and both delegates are stored before Init, so that the set-up finds them in place.
    dialog->getTotal_ = std::move(getTotal);
    dialog->Init();
    return dialog;
}

void ConfirmNumDlg::InitFixed() {
    BindClick(minBtn, Bind(this, [this] { SetCount(1); }));
    BindClick(maxBtn, Bind(this, [this] { SetCount(totalNum_); }));
    BindClick(closeBtn, Bind<&ConfirmNumDlg::End>(this));
    // Starts without a film: cancel is shown and close is hidden until a caller passes an offer.
    InitAD(nullptr);
    SetCount(1);
}

void ConfirmNumDlg::RefreshUI(const std::string& title, const std::string& content,
                              const std::string& description, const std::string& cancel,
                              const std::string& sure) {
    titleLab->SetText(title);
    contentLab->SetText(content);
    descLab->SetText(description);
    cancelBtnLab->SetText(cancel);
    buyBtnLab->SetText(sure);
}

void ConfirmNumDlg::ShowItem(int item) {
    constexpr float scale = 0.7f, gap = 48;
    contentLab->SetText(GameUtil::GetItemNameHasColor(item));
    descLab->SetText(LanguageTool::GetText("own_num_format", uiHooks.itemCount(item)));
    // The cell stands left of the name, so the text has to be set before it is measured. A name
    // 200 wide puts the cell at x = -148.
    ItemCell::Create(contentLab->Owner(), item, 0, scale)
        .Owner()
        ->SetLocalPosition({-contentLab->TextSize().x / 2 - gap, 0, 0});
}

void ConfirmNumDlg::RefreshCount() {
    // The count is only ever lowered here: 3 of 3 becomes 2/2 when the total falls to 2.
    curNum_ = std::min(curNum_, totalNum_);
    buyNumLab->SetText(FormatText("{0}/{1}", curNum_, totalNum_));
    for (std::size_t i = 0; i < prices.size(); ++i) {
        // Price units without a price are hidden. With 20 for one item and 3 chosen, the unit
        // shows 60.
        const bool isShown = i < priceOfOne_.size();
        prices[i]->Owner()->SetActive(isShown);
        if (isShown) prices[i]->SetPriceShow(priceOfOne_[i].type, priceOfOne_[i].num * curNum_);
    }
}

void ConfirmNumDlg::SetPrice(std::vector<Reward> each) {
    priceOfOne_ = std::move(each);
    RefreshCount();
}

void ConfirmNumDlg::OnSure() {
    // With nothing to choose from, the tap only shows a tip and doesn't reach Choose.
    if (totalNum_ < 1) {
        WeakTipCtrl::CreateTip("pandora_dnot_speed_up");
    } else {
        Choose();
    }
}

void ConfirmNumDlg::OnFrame() {
    if (!isUpdateTotalNum_) return;
    updateTime_ += Time::Delta();
    if (updateTime_ < 5) return;
    updateTime_ = 0;
    ReadTotal();
}

void ConfirmNumDlg::ReadTotal() {
    // Without a getter the total given at creation stays.
    if (getTotal_) totalNum_ = getTotal_();
    RefreshCount();
}

void ConfirmNumDlg::InitAD(std::shared_ptr<VideoOffer> offer) {
    // Both checks must come before the offer is moved away below, which leaves it null.
    closeBtn->SetActive(offer != nullptr);
    cancelBtn->SetActive(offer == nullptr);
    if (buttons) buttons->Reposition();
    adObj->onPointless = Bind<&ConfirmNumDlg::End>(this);
    adObj->Init(std::move(offer), Bind<&ConfirmNumDlg::ReadTotal>(this));
}

}  // namespace lordward
