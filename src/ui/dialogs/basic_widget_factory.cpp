/*
 * Gathers the ways to open common dialogs and tips, passing the work on to their own classes. The
 * info and urgent dialogs both go through CreateConfirmDlg, which adds the standard title.
 */
#include "ui/dialogs/basic_widget_factory.h"

#include "config/language_tool.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/hooks.h"
#include "ui/panels/ui_manager.h"
#include "ui/tips/light_tip_ctrl.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

ConfirmDlg* BasicWidgetFactory::CreateInfoDlg(std::string_view key, SystemDelegate::VoidDelegate callback) {
    // Passing the same callback twice makes ConfirmDlg hide its cancel button, so one button is
    // left.
    return CreateConfirmDlg(callback, callback, LanguageTool::GetText(key));
}

ConfirmDlg* BasicWidgetFactory::CreateConfirmDlg(SystemDelegate::VoidDelegate confirm,
                                                 SystemDelegate::VoidDelegate close,
                                                 const std::string& text) {
    // The four arguments pick the overload with a title and a content.
    return ConfirmDlg::CreateConfirm(std::move(confirm), std::move(close), LanguageTool::GetText("notice"),
                                     text);
}

ConfirmDlg* BasicWidgetFactory::CreateUrgentDlg(SystemDelegate::VoidDelegate confirm,
                                                SystemDelegate::VoidDelegate close, const std::string& text) {
    constexpr int aboveTutorial = 300;
    ConfirmDlg* dialog = CreateConfirmDlg(std::move(confirm), std::move(close), text);
    dialog->isUrgent = true;
    if (UIManager::HasInstance()) {
        // With a UIManager the raise goes through it; without one the depth is changed directly,
        // so a dialog at depth 20 moves to 320.
        UIManager::GetInstance().Raise(dialog, aboveTutorial);
    } else {
        dialog->SetDepth(dialog->GetDepth() + aboveTutorial);
    }
    // The hook gets the dialog's own scene object, the thing the battle is held for.
    uiHooks.holdBattle(*dialog->Owner());
    return dialog;
}

LightTipCtrl* BasicWidgetFactory::CreateLightTip(const std::string& text) {
    return LightTipCtrl::Create(text);
}

WeakTipCtrl* BasicWidgetFactory::CreateWeakTip(const std::string& text) { return WeakTipCtrl::Create(text); }

}  // namespace lordward
