/*
 * Shows the room the player is in, with its seats, purpose and talk, and sends his actions to the
 * server. The room itself lives in TeamChapterManager and is fetched afresh by each handler, since
 * it can vanish between two events. Taps send requests and leave the room's data alone; room
 * events lead to CheckRoom or OnMemberChange. Both of these drive the countdown of a team story
 * room, which Tick announces in the talk and OnBegun clears away.
 */
#include "arena/rooms/my_team_controller.h"

#include <algorithm>
#include <array>

#include "arena/rooms/room_dialogs.h"
#include "arena/rooms/team_invitation_controller.h"
#include "arena/team/team_chapter_manager.h"
#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/player_text.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "guild/society_manager.h"
#include "guild/war/society_war_member_ctrl.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "net/game_manager.h"
#include "net/session_manager.h"
#include "pvp/pvp_constants.h"
#include "social/chat_manager.h"
#include "social/comments/msg_dm_panel.h"
#include "team_chapter_entity.pb.h"
#include "ui/controls/help_controller.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/dialogs/cost_confirm_dlg_1.h"
#include "ui/display/colors.h"
#include "ui/lists/cells.h"
#include "ui/panels/ui_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(MyTeamMemberController);
REGISTER_COMPONENT(MyTeamController);

namespace {

TeamChapterManager& Teams() { return TeamChapterManager::Instance(); }
// Null when the player is in no room, so callers check it before use.
const MyTeamInfo* Room() { return Teams().GetMyTeamInfo(); }

std::string Text(std::string_view key) { return LanguageTool::GetText(key); }

// Needs a room, as it reads the id without a check. A room without an id gives a request without
// fields.
RequestFields RoomField() {
    const std::string& roomId = Room()->roomId;
    return roomId.empty() ? RequestFields({}) : RequestFields({{"roomId", roomId}});
}

}  // namespace

void MyTeamMemberController::SetInfo(int seat, const MyTeamMemberInfo* member, bool isCaptain,
                                     bool mayInvite) {
    seatLab->SetText(std::to_string(seat + 1));
    for (const auto& object : inviteObjs) object->SetActive(mayInvite);
    memberObj->SetActive(member);
    noneObj->SetActive(!member);
    // The captain gets no ready mark, whatever his flag says.
    readyObj->SetActive(member && member->ready && !isCaptain);
    identityLab->SetTextKey(isCaptain ? "my_team_member_identity_1" : "my_team_member_identity_2");
    nameBg->SetSprite(isCaptain ? "ZUFB_zb_dzbg" : "ZUFB_zb_cybg");
    // The cell is reused for empty seats too. The parts below belong to memberObj, which is
    // already hidden for these, so their old texts don't matter.
    if (!member) return;
    headCtrl->Init(member->icon, member->frame, 0, false);
    headCtrl->SetRobot(member->isRobot);
    nameLab->SetText(member->name);
    levelLab->SetText(LanguageTool::GetText("society_level_text", member->level) +
                      (member->vipLevel > 0 ? "  " + LanguageTool::GetText("vip{0}", member->vipLevel) : ""));
    battleSwordLab->SetText(std::to_string(member->battleSword));
}

void MyTeamController::Create() {
    // The name lookup keeps a second window from opening over the first.
    if (!UIManager::GetInstance().GetUIComponentByName(PATH)) UIComponent::Create<MyTeamController>(PATH);
}

void MyTeamController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(oneInvitationBtn, Bind<&MyTeamController::OnOneInvitation>(this));
    BindClick(beginBtn, Bind<&MyTeamController::OnBegin>(this));
    BindClick(readyBtn, Bind<&MyTeamController::OnReady>(this));
    BindClick(helpBtn, Bind<&MyTeamController::OnHelp>(this));
    BindClick(barrageBtn, [] { MsgDMPanel::Create(); });
    BindClick(closeBtn, Bind<&MyTeamController::OnLeave>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::TEAM_INFO_UPDATE, Bind<&MyTeamController::CheckRoom>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::TEAM_HAS_MEMBER_CHANGE,
                                 Bind<&MyTeamController::OnMemberChange>(this));
    // The first check is made by hand, for a room that was there before the events were
    // registered. It may end the window right away.
    CheckRoom();
}

void MyTeamController::CheckRoom() {
    const MyTeamInfo* room = Room();
    // A room that is gone takes its window with it.
    if (!room) return End();
    if (room->IsMatch) Teams().showMatch();
    CheckCountDown(*room);
}

void MyTeamController::ShowData() {
    const MyTeamInfo* room = Room();
    if (!room) return;
    teamChat->ShowUnread();
    // The cells are filled from a list of seat numbers, not of members, so that empty seats get a
    // cell as well. A room for 3 players gives 0, 1 and 2.
    std::vector<int> seats;
    for (int seat = 0; seat < room->MaxPlayer(); ++seat) seats.push_back(seat);
    FillCells(memberGrid, memberCell, seats, [&](MyTeamMemberController& cell, int seat) {
        const MyTeamMemberInfo* member = room->GetMemberInfo(seat);
        cell.SetInfo(seat, member, member && member->gpId == room->captainId, Teams().isTeamCaptain());
        // The click keeps the seat number and not the member, because someone else may sit there
        // by the time of the tap.
        BindClick(cell.Owner(), Bind(this, [this, seat] { OnSeat(seat); }));
    });
    ShowPlay(*room);
    const bool isCaptain = Teams().isTeamCaptain(), isWar = room->PlayId == PvpPlayId::SocietyWar;
    captainBtns->SetActive(isCaptain);
    // In a society war an ordinary member has neither set of buttons.
    memberBtns->SetActive(!isCaptain && !isWar);
    // Just the team story sets a condition on level or VIP here. In a full room the button stays
    // visible but can't be used.
    const bool mayAskAll = room->PlayId != PvpPlayId::TeamStory || room->CanShowOneInvitation();
    oneInvitationBtn->SetActive(mayAskAll);
    oneInvitationBtn->Get<Button>()->SetUsable(!room->IsFull());
    lockIcon->SetActive(!room->unlockRobot && !isWar);
    const MyTeamMemberInfo* me = room->GetMyInfo();
    // The label names what a tap would do, so a ready member reads the text for cancelling.
    // Without an own entry it offers to get ready.
    readyLab->SetTextKey(me && me->ready ? "my_team_member_cancel_ready" : "my_team_member_ready");
}

void MyTeamController::ShowPlay(const MyTeamInfo& room) {
    const bool isWar = room.PlayId == PvpPlayId::SocietyWar;
    // Cleared first, because the branches below return early and would leave the texts of an
    // earlier room in place.
    chapterLevel->SetText("");
    chapterDifficulty->SetText("");
    currChapterAddLab->SetText(isWar ? "" : Text("my_team_curr_add"));
    currChapterAdd->SetText(isWar ? "" : FormatText("{0}%", Teams().GetTeamOutPut()));
    helpBtn->SetActive(!isWar);
    attackBattleSwordLab->SetText(
        isWar ? Text("my_team_battle_sword") + std::to_string(room.attackBattleSword) : "");
    defendBattleSwordLab->SetText(
        isWar ? Text("enemy_team_battle_sword") + std::to_string(room.defendBattleSword) : "");
    if (isWar) {
        chapterInfoLab->SetTextKey("my_team_info");
        chapterName->SetText(SocietyManager::Instance().GetWarPointName(room.WarPointId));
        chapterLevel->SetTextKey("my_team_state_1");
        return;
    }
    if (room.PlayId != PvpPlayId::TeamStory) {
        chapterInfoLab->SetTextKey("team_info");
        return chapterName->SetTextKey(FormatText("pvp_{0}", room.PlayId));
    }
    chapterInfoLab->SetTextKey("my_team_chapter_info");
    const TeamChapterEntity* chapter = room.GetTeamChapterConfig();
    chapterName->SetText(chapter ? Text(chapter->Name()) : "");
    // A chapter without a config leaves the name, level and difficulty empty.
    if (!chapter) return;
    chapterLevel->SetText(LanguageTool::GetText("society_level_text", chapter->OpenLevel()));
    chapterDifficulty->SetText(FormatText("({0})", Text(FormatText("team_copy_difficulty_{0}", room.level))));
    // The quality colours are offset by one from the difficulty: level 1 takes the colour of
    // quality 2.
    chapterDifficulty->SetColor(GameUtil::GetQualityColor(room.level + 1));
}

void MyTeamController::OnSeat(int seat) {
    const MyTeamInfo* room = Room();
    if (!room) return;
    // A taken seat shows its member to everybody. An empty one leads to an invitation, for the
    // captain alone, and a society war uses its own list of members.
    if (const MyTeamMemberInfo* member = room->GetMemberInfo(seat)) return ShowTeamMember(member->gpId);
    if (!Teams().isTeamCaptain()) return;
    if (room->PlayId == PvpPlayId::SocietyWar) return SocietyWarMemberCtrl::Create(true);
    TeamInvitationController::Create();
}

void MyTeamController::OnBegin() {
    const MyTeamInfo* room = Room();
    if (!room || !Teams().isTeamCaptain()) return;
    if (std::ssize(room->memberPosList) < room->MinPlayer()) {
        return (void)WeakTipCtrl::Create(LanguageTool::GetText("team_member_not_enought", room->MinPlayer()));
    }
    SessionManager& session = SessionManager::GetInstance();
    const std::int64_t today = TimeUtility::GetCurrentDayUnix();
    // Warns of a stronger enemy at most once a day. The callback stores the present day, after
    // which the stored time is no longer less than today and this check lets the captain through
    // until the day changes.
    if (session.GetSocietyBattleTipTime() < today && room->attackBattleSword < room->defendBattleSword) {
        CostConfirmDlg::Create(
            Text("team_battle_sword_lower_than_enemy_content"), true,
            [today](bool) {
                SessionManager::GetInstance().SetSocietyBattleTipTime(today);
                SessionManager::GetInstance().Save();
            },
            nullptr, Text("today_not_tip"), Text("notice"));
        // The battle isn't begun from this notice; the captain has to tap again.
        return;
    }
    const auto begin = [] { AskWithMask(NetProtocol::TEAM_BATTLE_BEGIN); };
    // A captain who is alone in the room must confirm first. This matters where MinPlayer() is 1
    // or less, as the check above stops the other cases.
    if (room->memberPosList.size() > 1) return begin();
    ConfirmDlg::CreateConfirm(begin, nullptr, Text("team_battle_one_player_dialog"));
}

void MyTeamController::OnOneInvitation() {
    const MyTeamInfo* room = Room();
    if (!room || !Teams().isTeamCaptain() || room->IsFull()) return;
    // The robots must be unlocked before the first general invitation, except in a society war.
    // This tap then leads to the purchase instead.
    if (room->PlayId != PvpPlayId::SocietyWar && !room->unlockRobot) return UnlockRobot();
    // Other kinds of room have no chapter config, so the limit on level and VIP doesn't apply to
    // them.
    if (room->GetTeamChapterConfig() && !room->CanShowOneInvitation()) {
        return (void)WeakTipCtrl::CreateTip("team_battle_one_key_invite_limit");
    }
    Ask(NetProtocol::TEAM_INVITATION_ONE, RoomField(),
        [] { WeakTipCtrl::CreateTip("team_invitation_sended"); });
}

void MyTeamController::UnlockRobot() {
    const CostList& costs = GlobalConfig::Instance().teamUnlockRobotCost;
    // Without a configured price there is nothing to offer, and the tap has no effect. Of several
    // costs, the dialog gets the first.
    if (costs.empty()) return;
    const auto unlock = [] {
        Ask(NetProtocol::TEAM_UNLOCK_ROBOT, {}, [] { WeakTipCtrl::CreateTip("team_unlock_robot_ok"); });
    };
    CostConfirmDlg_1::Create(Text("team_unlock_robot_title"), costs[0].Type(), costs[0].Num(),
                             Text("team_unlock_robot_desc_1"), Text("team_unlock_robot_desc_2"), "", unlock,
                             nullptr);
}

void MyTeamController::OnReady() {
    const MyTeamMemberInfo* me = Room() ? Room()->GetMyInfo() : nullptr;
    // Sends the opposite of the present state: 0 withdraws a member who is ready, 1 makes him
    // ready. The captain has no such state to change.
    if (me && !Teams().isTeamCaptain())
        Ask(NetProtocol::TEAM_MEMBER_READY, {{"operator", me->ready ? 0 : 1}});
}

void MyTeamController::OnLeave() {
    if (!Room()) return End();
    const auto leave = [] {
        // The room is checked again, since it may have been dissolved while the dialog was open,
        // and RoomField needs it. The last callback loads the team anew, to bring the client back
        // in step with the server.
        if (Room()) Ask(NetProtocol::TEAM_LEAVE, RoomField(), nullptr, [] { Teams().LoadTeamInfo(); });
    };
    ConfirmDlg::CreateTwo(leave, nullptr, Text("dialog_confirm_title"), Text("my_team_leave"));
}

void MyTeamController::OnHelp() {
    // Without a room, the help for the arena is shown.
    const bool isCopy = Room() && Room()->PlayId == PvpPlayId::TeamStory;
    HelpController::Create(isCopy ? "help_desc_team_out_put_by_team_story"
                                  : "help_desc_team_out_put_by_team_arena");
}

ChatLine MyTeamController::Say(const std::string& text) {
    // The talk and the caller share this one line. OnBegun hands the same pointer back to have the
    // line removed.
    const ChatLine line = std::make_shared<ChatInfo>(ChatType::System, text);
    ChatManager::Instance().AddChatInfo(ChatType::System, line);
    teamChat->RefreshTeam();
    return line;
}

void MyTeamController::OnMemberChange(const Params& params) {
    // The order is that of the server's operator numbers: 0 for joining, 1 for leaving, 2 for
    // being removed. A new text must go to the place of its number.
    constexpr std::array keys{"team_member_join_team", "team_has_member_leave", "team_member_leave_passive"};
    const JsonValue changes = At(params, 0).As<JsonValue>();
    for (const JsonValue& change : changes.GetElements()) {
        const int kind = change.Get("operator").GetInt();
        if (kind < 0 || std::cmp_greater_equal(kind, keys.size())) return;
        Say(LanguageTool::GetText(keys[static_cast<std::size_t>(kind)],
                                  PlayerText(change.Get("quitGpName"))));
    }
    // Players coming or going can start or stop the countdown, so it is checked after the lines
    // have been said.
    if (Room()) CheckCountDown(*Room());
}

// The server begins by itself some time after the room has become ready; until then, the talk tells how much
// time is left.
void MyTeamController::CheckCountDown(const MyTeamInfo& room) {
    if (room.PlayId != PvpPlayId::TeamStory) return;
    // Once the room has left the gathering stage, the countdown has done its work.
    if (room.roolStatus != RoomStatus::Gathering) return OnBegun();
    const auto isPlayer = [](const auto& member) { return !member.second.isRobot; };
    if (!room.canBattle) {
        // A time of 0 means that no countdown runs. Returning here keeps the notice of the stop
        // from being repeated at each update.
        if (battleTime_ == 0) return;
        StopCountDown();
        return (void)Say(Text("my_team_battle_down_time_stop"));
    }
    // Robots don't count: one player with two robots has no countdown, and the captain has to
    // begin.
    if (std::ranges::count_if(room.memberDict, isPlayer) < 2) return StopCountDown();
    // Updates arrive while the countdown runs, and a restart at each of them would push the end
    // further away.
    if (battleTime_ != 0) return;
    battleTime_ = GameManager::Instance().GetCurrentTime() + GlobalConfig::Instance().autoBeginCountDown;
    CallLater(Bind<&MyTeamController::Tick>(this), 0, 1);
}

void MyTeamController::StopCountDown() {
    battleTime_ = 0;
    ticks_ = 0;
    // This drops each delayed call of the window, not just Tick. Another timer added to this class
    // would stop here too.
    CancelAllCalls();
}

// Takes the countdown's lines out of the talk, so that they aren't there after the fight.
void MyTeamController::OnBegun() {
    StopCountDown();
    // Lines of a countdown that was broken off are still in this list, so they are removed along
    // with those of the last one.
    if (announcements_.empty()) return;
    for (const ChatLine& line : announcements_) ChatManager::Instance().TakeBack(line);
    announcements_.clear();
    teamChat->RefreshTeam();
}

void MyTeamController::Tick() {
    constexpr int lastSeconds = 5;
    const int half = GlobalConfig::Instance().autoBeginCountDown / 2;
    // Counts from 1 to half and starts over. With a countdown of 60, half is 30, so the count is 1
    // at the first tick and again at the 31st, and the time is told at about 60 and 30 seconds
    // left. A countdown below 2 makes half 0, which must not reach the modulo.
    ticks_ = (half > 0 ? ticks_ % half : ticks_) + 1;
    const std::int64_t left = battleTime_ - GameManager::Instance().GetCurrentTime();
    // Each of the last 5 seconds is told, whatever the count. The first condition leaves these
    // out, so no second is told twice.
    if ((ticks_ == 1 && left > lastSeconds) || (left >= 1 && left <= lastSeconds)) {
        announcements_.push_back(Say(LanguageTool::GetText("my_team_battle_down_time", left)));
    } else if (left < 1) {
        StopCountDown();  // now the server begins the battle
    }
}

}  // namespace lordward
