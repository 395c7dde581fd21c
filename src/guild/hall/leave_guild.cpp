/*
 * Picks a refusal or one of two questions by the player's duty and the number of members, and asks
 * the server to let him go after he confirms.
 */
#include "guild/hall/leave_guild.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "guild/guild_panel.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

void LeaveGuild() {
    const SocietyManager& guild = SocietyManager::Instance();
    const bool isLord = guild.GetMySocietyDuty() == SocietyDuty::Lord;
    if (isLord && guild.GetSocietyMemberNum() > 1) {
        return (void)WeakTipCtrl::CreateTip("lord_can_not_withdraw_tip");
    }
    // One request serves both questions; only their texts differ.
    const auto leave = [] { Ask(NetProtocol::ON_SOCIETY_WITHDRAW); };
    const std::string question = LanguageTool::GetText("withdraw_confirm_tip");
    if (isLord) {
        // This question speaks of ending the guild, so it closes when the player is no longer its
        // lord.
        return CloseWithDuty(ConfirmDlg::CreateTwo(leave, nullptr, LanguageTool::GetText("disbanded_guild"),
                                                   question, LanguageTool::GetText("disbanded_guild_tip")),
                             SocietyDuty::Lord);
    }
    const int hours = GlobalConfig::Instance().societyExitCoolingTime;
    // Without a duty given, the default applies, so a mere change between the higher duties leaves
    // the question open.
    CloseWithDuty(ConfirmDlg::CreateTwo(leave, nullptr, LanguageTool::GetText("withdraw_title"), question,
                                        LanguageTool::GetText("withdraw_common_tip", hours)));
}

}  // namespace lordward
