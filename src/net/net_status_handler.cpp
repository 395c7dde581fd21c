/*
 * Turns a status number into a dialog or a text. Response looks the number up in a small table,
 * shows the dialog it finds there and reports whether it found one, so the caller handles the
 * rest. Other texts are looked up under a key built from the number. Both kinds of dialog pass
 * through ShowDialog, which wraps plain functions for the hook that shows them.
 */
#include "net/net_status_handler.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/guard.h"
#include "foundation/json_value.h"
#include "net/hooks.h"
#include "net/net_status.h"
#include "net/platform_meta_data.h"

namespace lordward {
namespace {

void OnLoginOther() {
    netHooks.logout();
    netHooks.logoutOfKit();
}

struct StatusDialog {
    int status;
    const char* text;
    void (*confirm)() = nullptr;
    void (*close)() = nullptr;
};

constexpr int unknownError = -1;

// A null action means that the button does nothing more: for -5, confirming logs out but closing
// passes no action.
constexpr StatusDialog dialogs[] = {
    {unknownError, "net_unknow_error"},
    {-2, "net_param_error"},
    {-3, "login_in_other_place", OnLoginOther, OnLoginOther},
    {-4, "force_relogin", NetStatusHandler::Logout, NetStatusHandler::Logout},
    {-5, "dialog_server_maintain", NetStatusHandler::Logout},
    {-8, "command_sign_error"},
};

}  // namespace

void NetStatusHandler::Logout() { netHooks.logout(); }

bool NetStatusHandler::Response(int status) {
    for (const StatusDialog& dialog : dialogs) {
        if (dialog.status != status) continue;
        ShowDialog(LanguageTool::GetText(dialog.text), dialog.confirm, dialog.close);
        return true;
    }
    return false;
}

int NetStatusHandler::StatusOf(const JsonValue& reply) {
    int status = unknownError;
    // If reading throws, the guard ends the step and the status stays -1, which has its own dialog
    // in the table.
    Guard("status", [&] { status = reply.Get(NetStatus::SC).GetInt(); });
    return status;
}

void NetStatusHandler::ShowDialog(const std::string& text, void (*confirm)(), void (*close)()) {
    const auto call = [](void (*action)()) {
        return action ? SystemDelegate::VoidDelegate(action) : nullptr;
    };
    netHooks.showConfirm(call(confirm), call(close), text);
}

std::string NetStatusHandler::TextOf(int status) {
    constexpr int justLeftGuild = 5205;
    // Status 5205, for example, gives "server_error_message_5205"; its text takes the cooling time
    // as its argument, where others take the contact.
    const std::string key = "server_error_message_" + std::to_string(status);
    if (status == justLeftGuild)
        return LanguageTool::GetText(key, GlobalConfig::Instance().societyExitCoolingTime);
    // Some texts name the contact.
    return LanguageTool::GetText(key, PlatformMetaData::Instance().serviceContact);
}

void NetStatusHandler::ShowQuitDialog() { ShowDialog(TextOf(-11), netHooks.quitGame, netHooks.quitGame); }

}  // namespace lordward
