/*
 * Gives question dialogs their common wiring: the confirm button leads to OnConfirm, the close
 * button and the background to OnCancel. Derived classes supply these two and fill the dialog
 * through ShowText and ShowButtons. CloseOnce lets them act on the first tap only.
 */
#include "ui/dialogs/message_dlg.h"

#include "config/language_tool.h"
#include "ui/hooks.h"

namespace lordward {

namespace {

constexpr int depthInTutorial = 220;

}  // namespace

void MessageDlg::OnCreate() {
    UIComponent::OnCreate();
    // The lambdas call virtual methods, so the derived class's version runs.
    BindClick(confirmBtn_, Bind(this, [this] { OnConfirm(); }));
    BindClick(closeBtn_, Bind(this, [this] { OnCancel(); }));
    BindClick(maskBg, Bind(this, [this] { OnCancel(); }));
}

void MessageDlg::OnStart() {
    UIComponent::OnStart();
    // Checked only once, when the dialog starts.
    if (offsetPanel && uiHooks.isGuiding()) offsetPanel->SetDepth(depthInTutorial);
}

void MessageDlg::CloseBgClick() { SetTouchable(maskBg, false); }

void MessageDlg::ShowText(const std::string& text) {
    content_->SetText(text);
    if (titleObj) titleObj->SetActive(false);
    if (tipLab) tipLab->SetText("");
}

void MessageDlg::ShowText(const std::string& title, const std::string& text, const std::string& tip) {
    content_->SetText(text);
    // A tip needs room, so the message stands at 45 with one and at 20 without.
    content_->Owner()->SetLocalPosition({0, tip.empty() ? 20 : 45, 0});
    if (tipLab) tipLab->SetText(tip);
    if (title_) title_->SetText(title);
    if (titleObj) titleObj->SetActive(true);
}

void MessageDlg::ShowButtons(const std::string& confirm, const std::string& cancel) {
    confirm_->SetText(confirm.empty() ? LanguageTool::GetText("dialog_button_enter") : confirm);
    cancel_->SetText(cancel.empty() ? LanguageTool::GetText("cancel") : cancel);
}

void MessageDlg::HideCancel() {
    closeBtn_->SetActive(false);
    // Laid out again after hiding, so that the remaining button moves to the middle.
    if (buttons) buttons->Reposition();
}

bool MessageDlg::CloseOnce() {
    if (IsClosed()) return false;
    End();
    return true;
}

}  // namespace lordward
