/*
 * Asks before something is spent, with the price standing between two texts. Create fills the
 * labels and stores the callbacks; OK and cancel run theirs through CloseAfter, while the close
 * button ends the dialog directly.
 */
#include "ui/dialogs/cost_confirm_dlg_1.h"

#include "config/language_tool.h"
#include "engine/core/guard.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/hooks.h"

namespace lordward {

REGISTER_COMPONENT(CostConfirmDlg_1);

CostConfirmDlg_1* CostConfirmDlg_1::Create(const std::string& title, int costId, int costNum,
                                           const std::string& before, const std::string& after,
                                           const std::string& tip, VoidDelegate ok, VoidDelegate cancel,
                                           const std::string& okText, const std::string& cancelText) {
    auto* dialog = UIComponent::Create<CostConfirmDlg_1>("CostConfirmDlg_1");
    ResourceCtrl::ShowInFull(*dialog->itemNum, *dialog->icon, costId, costNum);
    dialog->title->SetText(title);
    dialog->constText_1->SetText(before);
    dialog->constText_2->SetText(after);
    dialog->tipText->SetText(tip);
    dialog->ok_button_text->SetText(okText.empty() ? LanguageTool::GetText("sure") : okText);
    dialog->cancel_button_text->SetText(cancelText.empty() ? LanguageTool::GetText("cancel") : cancelText);
    dialog->okFun_ = std::move(ok);
    dialog->cancelFun_ = std::move(cancel);
    // OnCreate reports the dialog as not ready for the guide. This takes it back last, when texts,
    // price and callbacks are all in place.
    uiHooks.setGuideReady(dialog->Owner(), true);
    return dialog;
}

void CostConfirmDlg_1::OnCreate() {
    UIComponent::OnCreate();
    uiHooks.setGuideReady(Owner(), false);
    // Goes straight to End, so neither okFun_ nor cancelFun_ runs.
    BindClick(closeBtn, Bind<&CostConfirmDlg_1::End>(this));
    BindClick(okBtn, Bind(this, [this] { CloseAfter(okFun_); }));
    BindClick(cancelBtn, Bind(this, [this] { CloseAfter(cancelFun_); }));
}

void CostConfirmDlg_1::CloseAfter(const VoidDelegate& callback) {
    // Taps that arrive after the dialog has closed are dropped here, so they can't run a callback
    // again.
    if (IsClosed()) return;
    // Guard keeps a failing callback from skipping End.
    Guard("a dialog's callback", [&] { callback(); });
    End();
}

}  // namespace lordward
