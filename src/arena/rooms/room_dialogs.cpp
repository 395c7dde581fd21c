/*
 * Turns messages about rooms into dialogs, and opens a player's page with a captain's buttons. The
 * text of a dialog is built when it opens, while its buttons capture ids by value and send the
 * answer through TeamRooms or the team manager. The room may change or vanish while a dialog or
 * page is open, so whatever depends on it is looked up anew at that moment instead of being kept.
 */
#include "arena/rooms/room_dialogs.h"

#include "arena/team/team_chapter_manager.h"
#include "battle/battle_manager.h"
#include "config/language_tool.h"
#include "foundation/player_text.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "pvp/pvp_constants.h"
#include "social/players/player_info_panel_controller.h"
#include "team_chapter_entity.pb.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/display/colors.h"

namespace lordward {

namespace {

TeamChapterManager& Teams() { return TeamChapterManager::Instance(); }
std::string Text(std::string_view key) { return LanguageTool::GetText(key); }

// Empty for a team copy that isn't in the tables.
std::string InvitationText(const JsonValue& invitation) {
    const std::string name = PlayerText(invitation.Get("fromGpName"));
    const int playId = invitation.Get("playId").GetInt();
    // Other plays are named by a text key made from the number, so play 7 would look up "pvp_7".
    if (playId != PvpPlayId::TeamStory) {
        return LanguageTool::GetText("team_invitation_tips_msg1", name, Text(FormatText("pvp_{0}", playId)));
    }
    const TeamChapterEntity* chapter = Teams().GetTeamChapterEntityByDifficulty(
        invitation.Get("instanceId").GetInt(), invitation.Get("level").GetInt());
    if (!chapter) return "";
    const std::string difficulty = Text(FormatText("team_copy_difficulty_{0}", chapter->Difficulty()));
    // The colour is that of the quality one above the difficulty: difficulty 2 takes the colour of
    // quality 3. The closing [-] ends it, so that the rest of the sentence keeps its own colour.
    return LanguageTool::GetText(
        "team_invitation_tips_msg", name, Text(chapter->Name()),
        Coded{
            FormatText("[{0}]{1}[-]", GameUtil::GetQualityColorStr(chapter->Difficulty() + 1), difficulty)});
}

}  // namespace

void ShowInvitation(const JsonValue& invitation) {
    // An invitation that comes at such a time is dropped, not kept for later.
    if (Teams().isEmBattle || BattleManager::Instance().IsOnBattle()) return;
    const std::string text = InvitationText(invitation);
    if (text.empty()) return;
    // The id is copied, because the button is pressed after this function has returned. Refusing
    // has no action here, so the inviter is told nothing by it.
    const auto accept = [from = invitation.Get("fromGpId").GetString()] {
        TeamRooms::InvitationAccept(from);
    };
    ConfirmDlg::CreateTwo(accept, nullptr, Text("team_invitation_tips_title"), text,
                          Text("team_invitation_tips_tip"))
        ->CloseBgClick();
}

void ShowSeatRequest(const JsonValue& request) {
    // Static, so that a later request finds the dialog of an earlier one. This relies on the
    // reference testing false once that dialog is gone; otherwise no second request would ever be
    // shown.
    static Ref<ConfirmDlg> open;
    if (open) return;
    // Makes both buttons' actions: answer(true) agrees and answer(false) refuses, each with the id
    // of the request that it belongs to.
    const auto answer = [id = request.Get("requestId")](bool isAgreed) {
        return [id, isAgreed] { TeamRooms::TeamChangeIndexReqAnswer(isAgreed, id); };
    };
    open = ConfirmDlg::CreateTwo(
        answer(true), answer(false), Text("team_change_index_req_title"),
        LanguageTool::GetText("team_change_index_req_content", PlayerText(request.Get("fromGp"))), "",
        Text("society_ok"), Text("society_no"));
    // Seats can be exchanged only during the line-up, so the dialog ends as soon as the room is
    // gone or in another phase. The check uses open without testing it, and so relies on being
    // bound to the dialog.
    const auto check = [] {
        const MyTeamInfo* room = Teams().GetMyTeamInfo();
        if (!room || room->roolStatus != RoomStatus::LineUp) open->End();
    };
    QZMsgDispatcher::RegisterMsg(SceneEvent::TEAM_INFO_UPDATE, Bind(open.Get(), check));
}

void ShowExpelled() { ConfirmDlg::CreateInfo(Text("team_member_leave_for_me")); }

void ShowTeamMember(const std::string& gpId) {
    using Name = const std::string&;
    // Tells whether a button is there: only for the captain, and depending on the room as it is then.
    const auto when = [gpId](bool (*mayBe)(const MyTeamInfo& room, const MyTeamMemberInfo& member)) {
        // Only the id is captured, and the member is looked up at each call. The condition is a
        // plain function pointer, so the lambdas below can't capture anything and get room and
        // member as arguments.
        return [gpId, mayBe] {
            const MyTeamInfo* room = Teams().GetMyTeamInfo();
            const MyTeamMemberInfo* member = room ? room->GetMemberInfo(gpId) : nullptr;
            return member && Teams().isTeamCaptain() && mayBe(*room, *member);
        };
    };
    const auto confirm = [](const char* title, const char* text, Name name, auto action) {
        ConfirmDlg::CreateTwo(action, nullptr, Text(title), LanguageTool::GetText(text, name), "",
                              Text("society_out_sure"), Text("society_out_not"));
    };
    // Moving up is done at once, while handing over and removing ask first.
    const auto moveUp = [gpId](Name) { Teams().MoveMemberPos(gpId, nullptr); };
    const auto handOver = [gpId, confirm](Name name) {
        confirm("my_team_change_captain", "my_team_change_captain_tip", name,
                [gpId] { Teams().ChangeCaptain(gpId, nullptr); });
    };
    const auto remove = [gpId, confirm](Name name) {
        confirm("my_team_remove", "my_team_remove_tip", name,
                [gpId] { Teams().RemoveMember(gpId, nullptr); });
    };
    // Seat 0 has nowhere to move up to, and the test for more than 0 also rules out -1, the seat
    // of somebody who isn't in the room.
    PlayerInfoPanelController::CreateWithActions(
        gpId, {{"my_team_move_pos", moveUp,
                when([](auto& room, auto& member) { return room.GetMemberSort(member.gpId) > 0; })},
               {"my_team_change_captain", handOver, when([](auto&, auto& member) { return !member.IsMe(); })},
               {"my_team_remove", remove, when([](auto& room, auto& member) {
                    return !member.IsMe() && room.PlayId != PvpPlayId::SocietyWar;
                })}});
}

}  // namespace lordward
