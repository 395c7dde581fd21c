/*
 * Opens message dialogs from several templates and sends each tap to one of two callbacks. The
 * public makers all end in Open, which creates the dialog and stores the callbacks, and then fill
 * in texts and buttons. OnConfirm and OnCancel both pass through CloseOnce before they call back.
 */
#include "ui/dialogs/confirm_dlg.h"

#include "config/language_tool.h"

namespace lordward {

REGISTER_COMPONENT(ConfirmDlg);

ConfirmDlg* ConfirmDlg::Open(const char* templateName, VoidDelegate confirm, VoidDelegate close) {
    auto* dialog = UIComponent::Create<ConfirmDlg>(templateName);
    dialog->ShowButtons("", "");
    // When both buttons would do the same, one is enough.
    if (confirm == close) dialog->HideCancel();
    dialog->confirmFun_ = std::move(confirm);
    dialog->closeFun_ = std::move(close);
    return dialog;
}

ConfirmDlg* ConfirmDlg::CreateInfo(const std::string& text) { return CreateInfo(nullptr, text); }

ConfirmDlg* ConfirmDlg::CreateInfo(VoidDelegate close, const std::string& text) {
    // Equal callbacks make Open hide the cancel button.
    return CreateConfirm(close, close, text);
}

ConfirmDlg* ConfirmDlg::CreateInfo(VoidDelegate confirm, const std::string& text,
                                   const std::string& confirmKey) {
    auto* dialog = Open("ConfirmDlg", std::move(confirm), nullptr);
    dialog->ShowText(text);
    dialog->ShowButtons(LanguageTool::GetText(confirmKey), "");
    // Needed here because the callbacks usually differ, the second being null, so Open leaves the
    // cancel button in place.
    dialog->HideCancel();
    return dialog;
}

ConfirmDlg* ConfirmDlg::CreateConfirm(VoidDelegate confirm, VoidDelegate close, const std::string& text) {
    auto* dialog = Open("ConfirmDlg", std::move(confirm), std::move(close));
    dialog->ShowText(text);
    return dialog;
}

ConfirmDlg* ConfirmDlg::CreateConfirm(VoidDelegate confirm, VoidDelegate close, const std::string& title,
                                      const std::string& content) {
    auto* dialog = Open("ConfirmDlg", std::move(confirm), std::move(close));
    // The empty third text is the tip, which only the larger dialogs take from their callers.
    dialog->ShowText(title, content, "");
    return dialog;
}

ConfirmDlg* ConfirmDlg::CreateTwo(VoidDelegate confirm, VoidDelegate close, const std::string& title,
                                  const std::string& text, const std::string& tip,
                                  const std::string& confirmText, const std::string& cancelText) {
    auto* dialog = Open("ConfirmDlgTwo", std::move(confirm), std::move(close));
    dialog->ShowText(title, text, tip);
    // Replaces the empty button texts that Open has set; those left empty by the caller keep their
    // defaults.
    dialog->ShowButtons(confirmText, cancelText);
    return dialog;
}

ConfirmDlg* ConfirmDlg::CreateBig(VoidDelegate confirm, VoidDelegate close, const std::string& title,
                                  const std::string& text, const std::string& tip,
                                  const std::string& confirmText, const std::string& cancelText) {
    // Differs from CreateTwo only in the template.
    auto* dialog = Open("ConfirmBigDlg", std::move(confirm), std::move(close));
    dialog->ShowText(title, text, tip);
    dialog->ShowButtons(confirmText, cancelText);
    return dialog;
}

void ConfirmDlg::OnConfirm() {
    // Only the first tap gets past this, so a quick second one can't call back again.
    if (!CloseOnce()) return;
    if (confirmFun_) {
        confirmFun_();
    } else {
        // Without a confirm callback the confirm button acts like cancel, so a caller may pass
        // just the second one.
        closeFun_();
    }
}

void ConfirmDlg::OnCancel() {
    if (CloseOnce()) closeFun_();
}

}  // namespace lordward
