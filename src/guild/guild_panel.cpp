/*
 * Registers one check for two events, the end of the guild and a change among its members, so that
 * both ways of losing a right end the window.
 */
#include "guild/guild_panel.h"

#include "foundation/qz_msg_dispatcher.h"
#include "guild/society_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

void CloseWithDuty(UIComponent* window, int duty) {
    const auto check = [window, duty] {
        const SocietyManager& guild = SocietyManager::Instance();
        // A window closed already gives no second tip.
        if (window->IsClosed() || (guild.hasSociety() && guild.GetMySocietyDuty() >= duty)) return;
        WeakTipCtrl::CreateTip(guild.hasSociety() ? "society_duty_lost" : "society_is_non_existent");
        window->End();
    };
    for (std::string_view event : {SceneEvent::ON_SOCIETY_DEL, SceneEvent::ON_SOCIETY_MEMBER_CHANGE}) {
        QZMsgDispatcher::RegisterMsg(event, Bind(window, check));
    }
}

}  // namespace lordward
