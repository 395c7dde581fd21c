#include "ui/dialogs/confirm_num_dlg.h"

#include <algorithm>

#include "config/language_tool.h"
#include "engine/core/time.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ConfirmNumDlg);

ConfirmNumDlg* ConfirmNumDlg::CreateNumPanel(int total, VoidIntDelegate getTotal, IntDelegate callback) {
    auto* dialog = UIComponent::Create<ConfirmNumDlg>("ComNumPanel");
    dialog->totalNum_ = total;
    dialog->mCallback_ = std::move(callback);
    dialog->getTotal_ = std::move(getTotal);
    dialog->Init();
    return dialog;
}

void ConfirmNumDlg::InitFixed() {
    BindClick(minBtn, Bind(this, [this] { SetCount(1); }));
    BindClick(maxBtn, Bind(this, [this] { SetCount(totalNum_); }));
    BindClick(closeBtn, Bind<&ConfirmNumDlg::End>(this));
    BindClick(adBtn, Bind<&ConfirmNumDlg::OnVideo>(this));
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

void ConfirmNumDlg::RefreshCount() {
    curNum_ = std::min(curNum_, totalNum_);
    buyNumLab->SetText(FormatText("{0}/{1}", curNum_, totalNum_));
}

void ConfirmNumDlg::OnSure() {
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
    if (getTotal_) totalNum_ = getTotal_();
    RefreshCount();
}

void ConfirmNumDlg::InitAD(std::shared_ptr<VideoOffer> offer) {
    offer_ = std::move(offer);
    adObj->SetActive(offer_ != nullptr);
    closeBtn->SetActive(offer_ != nullptr);
    cancelBtn->SetActive(offer_ == nullptr);
    if (buttons) buttons->Reposition();
    if (offer_) ShowOffer();
}

void ConfirmNumDlg::ShowOffer() {
    CancelCall(Bind<&ConfirmNumDlg::ShowOffer>(this));
    adBtnLab->SetText(offer_->ButtonText());
    hadGetAdBtnLab->SetText(offer_->ButtonText());
    bool isUsedUp = offer_->IsUsedUp();
    if (!isUsedUp && offer_->IsPointless()) {
        End();
        return;
    }
    std::int64_t seconds = offer_->SecondsToWait();
    bool isWaiting = !isUsedUp && seconds >= 0;
    adCoolTimeLab->Owner()->SetActive(isWaiting);
    adBtn->SetActive(!isUsedUp && !isWaiting);
    hadGetAdBtn->SetActive(isUsedUp || isWaiting);
    if (!isWaiting) return;
    adCoolTimeLab->SetText(LanguageTool::GetText("cool_time_format", seconds));
    CallLater(Bind<&ConfirmNumDlg::ShowOffer>(this), 1);
}

void ConfirmNumDlg::OnVideo() {
    if (offer_ && offer_->SecondsToWait() < 0) offer_->Watch(Bind<&ConfirmNumDlg::ShowOffer>(this));
}

}  // namespace lordward
