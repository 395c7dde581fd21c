/*
 * Hands the login callback either to a direct call or to a two-button dialog, whose other button
 * has no action.
 */
#include "boot/accounts/quick_player_builder.h"

#include "config/language_tool.h"
#include "ui/dialogs/confirm_dlg.h"

namespace lordward {

void QuickPlayerBuilder::Begin(SystemDelegate::VoidDelegate login) {
    if (ApplicationManager::Instance().KeepsUniqueId()) return login();
    ConfirmDlg::CreateTwo(std::move(login), nullptr, LanguageTool::GetText("notice"),
                          LanguageTool::GetText("guest_not_stored"));
}

}  // namespace lordward
