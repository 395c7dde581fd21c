/*
 * Asks a question with a tick box and hands the box's state to whichever callback ends the dialog.
 * Create fills the texts and stores both callbacks, OnToggle flips isSelect_ together with the
 * visible tick, and both ways out go through CloseOnce, so that at most one callback runs per
 * dialog.
 */
#include "ui/dialogs/confirm_dlg_select_notice_ctr.h"

namespace lordward {

REGISTER_COMPONENT(ConfirmDlgSelectNoticeCtr);

ConfirmDlgSelectNoticeCtr* ConfirmDlgSelectNoticeCtr::Create(BoolDelegate confirm, BoolDelegate close,
                                                             bool isSelect, const std::string& title,
                                                             const std::string& text, const std::string& tip,
                                                             const std::string& noShowTip,
                                                             const std::string& confirmText,
                                                             const std::string& cancelText) {
    auto* dialog = UIComponent::Create<ConfirmDlgSelectNoticeCtr>("ConfirmDlgSelectNotice");
    dialog->ShowText(title, text, tip);
    dialog->ShowButtons(confirmText, cancelText);
    dialog->no_show_tip_lab->SetText(noShowTip);
    dialog->confirmFun_ = std::move(confirm);
    dialog->closeFun_ = std::move(close);
    dialog->isSelect_ = isSelect;
    dialog->SetSelectShow(false);
    return dialog;
}

void ConfirmDlgSelectNoticeCtr::OnCreate() {
    MessageDlg::OnCreate();
    BindClick(gouBtn, Bind<&ConfirmDlgSelectNoticeCtr::OnToggle>(this));
    // This button is optional, so it is bound only when the dialog has one. It ends in the same
    // OnCancel as the close button and the background.
    if (cancelBtn_) BindClick(cancelBtn_, Bind<&ConfirmDlgSelectNoticeCtr::OnCancel>(this));
}

void ConfirmDlgSelectNoticeCtr::OnToggle() {
    isSelect_ = !isSelect_;
    SetSelectShow(isSelect_);
}

void ConfirmDlgSelectNoticeCtr::OnConfirm() {
    // The dialog is closed before the callback runs, so a second tap gets false from CloseOnce and
    // is dropped.
    if (CloseOnce()) confirmFun_(isSelect_);
}

void ConfirmDlgSelectNoticeCtr::OnCancel() {
    if (CloseOnce()) closeFun_(isSelect_);
}

}  // namespace lordward
