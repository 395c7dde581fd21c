/*
 * Opens a member's page and gives it four actions, each with a condition of its own. The
 * conditions look up both duties when they are called, so they follow changes that come while the
 * page is open. Raising and lowering a duty are sent at once, while handing over the guild and
 * sending a member away first ask in a dialog. Both the dialogs and the page watch the guild's
 * events and close when their ground is gone.
 */
#include "guild/hall/member_actions.h"

#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "guild/guild_panel.h"
#include "guild/society_manager.h"
#include "net/codes/guild.h"
#include "player/player_info.h"
#include "social/players/player_info_panel_controller.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

using Name = const std::string&;

std::string Text(const char* key) { return LanguageTool::GetText(key); }

// The returned function owns a copy of the id, since it runs long after ShowMember has returned.
auto Send(int request, const std::string& gpId) {
    return [request, gpId] { SocietyManager::Decide(request, gpId); };
}

// Closes a page about a member when the member has left the guild.
void CloseWithMember(UIComponent* page, const std::string& gpId) {
    const auto check = [page, gpId] {
        SocietyInfo* guild = SocietyManager::Instance().GetInfo();
        // Without a guild there is no member list to judge by, so the page stays; the conditions
        // in ShowMember then offer no action.
        if (page->IsClosed() || !guild || guild->GetMemberInfo(gpId)) return;
        WeakTipCtrl::CreateTip("server_error_message_5210");
        page->End();
    };
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_SOCIETY_MEMBER_CHANGE, Bind(page, check));
}

}  // namespace

void ShowMember(const std::string& gpId) {
    // Whether an action is offered depends on the present duties of the player and the member.
    const auto when = [gpId](bool (*mayBe)(int own, int his)) {
        // The result holds the id and the rule, not the member, whose record may change or vanish.
        // On the player's own page it is false for all four actions.
        return [gpId, mayBe] {
            SocietyInfo* guild = SocietyManager::Instance().GetInfo();
            const SocietyMemberInfo* member = guild ? guild->GetMemberInfo(gpId) : nullptr;
            return member && gpId != PlayerInfo::Instance().GpId &&
                   mayBe(SocietyManager::Instance().GetMySocietyDuty(), member->societyDuty);
        };
    };
    const auto handOver = [gpId](Name name) {
        // Only a lord can hand over the guild, so the question closes when he loses that duty.
        CloseWithDuty(ConfirmDlg::CreateTwo(Send(NetProtocol::ON_SOCIETY_TRANSFER_LORD, gpId), nullptr,
                                            Text("society_transfer_lord"),
                                            LanguageTool::GetText("society_transfer_lord_desc", name),
                                            Text("society_transfer_lord_tip"), Text("society_out_sure"),
                                            Text("society_out_not")),
                      SocietyDuty::Lord);
    };
    const auto sendAway = [gpId](Name name) {
        // A vice lord may send members away too, hence the lower bound than for handing over.
        CloseWithDuty(ConfirmDlg::CreateTwo(Send(NetProtocol::ON_SOCIETY_MEMBER_OUT, gpId), nullptr,
                                            Text("society_out_member"),
                                            LanguageTool::GetText("society_out_member_desc", name), "",
                                            Text("society_out_sure"), Text("society_out_not")),
                      SocietyDuty::ViceLord);
    };
    constexpr int lord = SocietyDuty::Lord, viceLord = SocietyDuty::ViceLord;
    // A lord who looks at a vice lord is offered transfer, down and out, but not up; at a common
    // member, up and out. A vice lord is offered out for a common member and nothing for another
    // vice lord, as his duty must be strictly higher.
    auto* page = PlayerInfoPanelController::CreateWithActions(
        gpId, {{"society_member_btn_transfer", handOver,
                when([](int own, int his) { return own == lord && his == viceLord; })},
               {"society_member_btn_duty_up", Send(NetProtocol::ON_SOCIETY_DUTY_UP, gpId),
                when([](int own, int his) { return own == lord && his < viceLord; })},
               {"society_member_btn_duty_down", Send(NetProtocol::ON_SOCIETY_DUTY_DOWN, gpId),
                when([](int own, int his) { return own == lord && his == viceLord; })},
               {"society_member_btn_out", sendAway, when([](int own, int his) { return own > his; })}});
    page->KeepFriends();
    CloseWithMember(page, gpId);
}

}  // namespace lordward
