#include "guild/hall/member_actions.h"

#include "config/language_tool.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/net_protocol.h"
#include "player/player_info.h"
#include "social/players/player_info_panel_controller.h"
#include "ui/dialogs/confirm_dlg.h"

namespace lordward {

namespace {

using Name = const std::string&;

std::string Text(const char* key) { return LanguageTool::GetText(key); }

auto Send(int request, const std::string& gpId) {
    return [request, gpId] { Ask(request, {{"targetGpId", gpId}}); };
}

}  // namespace

void ShowMember(const std::string& gpId, int duty) {
    std::vector<PlayerAction> actions;
    const int own = SocietyManager::Instance().GetMySocietyDuty();
    const bool isSelf = gpId == PlayerInfo::Instance().GpId;
    if (!isSelf && own == SocietyDuty::Lord && duty == SocietyDuty::ViceLord) {
        actions.push_back(
            {"society_member_btn_transfer", [gpId](Name name) {
                 ConfirmDlg::CreateTwo(
                     Send(NetProtocol::ON_SOCIETY_TRANSFER_LORD, gpId), nullptr,
                     Text("society_transfer_lord"), LanguageTool::GetText("society_transfer_lord_desc", name),
                     Text("society_transfer_lord_tip"), Text("society_out_sure"), Text("society_out_not"));
             }});
    } else if (!isSelf && own == SocietyDuty::Lord) {
        actions.push_back({"society_member_btn_duty_up", Send(NetProtocol::ON_SOCIETY_DUTY_UP, gpId)});
    }
    if (!isSelf && own == SocietyDuty::Lord && duty != SocietyDuty::Commom) {
        actions.push_back({"society_member_btn_duty_down", Send(NetProtocol::ON_SOCIETY_DUTY_DOWN, gpId)});
    }
    if (!isSelf && own > duty) {
        actions.push_back({"society_member_btn_out", [gpId](Name name) {
                               ConfirmDlg::CreateTwo(Send(NetProtocol::ON_SOCIETY_MEMBER_OUT, gpId), nullptr,
                                                     Text("society_out_member"),
                                                     LanguageTool::GetText("society_out_member_desc", name),
                                                     "", Text("society_out_sure"), Text("society_out_not"));
                           }});
    }
    PlayerInfoPanelController::CreateWithActions(gpId, std::move(actions))->KeepFriends();
}

}  // namespace lordward
