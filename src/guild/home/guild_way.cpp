// What opens when the player goes to his guild: the guild's yard for members, the list of guilds for
// everybody else.
#include "guild/founding/society_list_wnd.h"
#include "guild/gifts/society_gift_controller.h"
#include "guild/home/society_main_ctrl.h"
#include "guild/sign_in/society_sign_in_controller.h"
#include "guild/society_manager.h"
#include "ui/navigation/opens.h"

namespace lordward {

namespace {

void OpenGuild() {
    SocietyManager& guild = SocietyManager::Instance();
    if (!guild.hasSociety()) return (void)UIComponent::Create<SocietyListWnd>(SocietyListWnd::PATH);
    // The answer brings the guild's record, which the yard shows.
    guild.LoadSociety([] { SocietyMainCtrl::Create(); });
}

[[maybe_unused]] const bool opensGuild =
    GotoFucManager::Register(WndType::Guild, [](const auto&) { OpenGuild(); });
[[maybe_unused]] const bool opensGifts =
    GotoFucManager::Register(WndType::SocietyGift, [](const auto&) { SocietyGiftController::Create(); });
[[maybe_unused]] const bool opensSignIn =
    GotoFucManager::Register(WndType::SocietySignIn, [](const auto&) { SocietySignInController::Create(); });

}  // namespace

}  // namespace lordward
