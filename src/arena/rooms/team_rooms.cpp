/*
 * Keeps room_, the room the player is in, in step with the server. Pushes create, change or drop
 * it, and TEAM_INFO_UPDATE then tells listeners to read it again, while CheckTeamStatus opens the
 * window that fits its status. The requests to the server don't touch room_ themselves; JoinTeam
 * and UpdateTeamInfo do so when a push arrives.
 */
#include "arena/rooms/team_rooms.h"

#include <algorithm>

#include "config/global_config.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_msg_dispatcher.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "net/net_cmd_manager.h"
#include "player/player_info.h"
#include "pvp/pvp_constants.h"
#include "social/chat_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

void TeamRooms::ListenToRooms(const Object* owner) {
    NetCmdManager::Register(NetCall::ON_TEAM_INFO, Bind<&TeamRooms::JoinTeam>(this));
    NetCmdManager::Register(NetCall::ON_TEAM_UPDATE, Bind<&TeamRooms::UpdateTeamInfo>(this));
    // Builds a handler that passes a push on as an event. For the line-ups, the flag tells an
    // update (true) from the info message (false). The event's name is held as a view, so its text
    // has to outlive the handler.
    const auto tell = [owner](std::string_view event, bool isUpdate) {
        return Bind(owner, [event, isUpdate](const JsonValue& push) {
            QZMsgDispatcher::FireMsg(event, {push.Get("data"), isUpdate});
        });
    };
    NetCmdManager::Register(NetCall::ON_TEAM_HAS_MEMBER_LEAVE,
                            tell(SceneEvent::TEAM_HAS_MEMBER_CHANGE, false));
    NetCmdManager::Register(NetCall::ON_TEAM_ARRAY_INFO, tell(SceneEvent::TEAM_BATTLE_ARRAY_UPDATE, false));
    NetCmdManager::Register(NetCall::ON_TEAM_ARRAY_UPDATE, tell(SceneEvent::TEAM_BATTLE_ARRAY_UPDATE, true));
    NetCmdManager::Register(NetCall::ON_TEAM_INVITATION_TARGET,
                            Bind(owner, [this](const JsonValue& push) { onInvitation(push.Get("data")); }));
    NetCmdManager::Register(NetCall::ON_TEAM_CHANGE_INDEX_REQ,
                            Bind(owner, [this](const JsonValue& push) { onSeatRequest(push.Get("data")); }));
    NetCmdManager::Register(NetCall::ON_TEAM_MEMBER_LEAVE_FOR_ME, Bind(owner, [this] { onExpelled(); }));
}

bool TeamRooms::isTeamCaptain(const std::string& gpId) const {
    // An empty gpId asks about the player himself; without a room the answer is false.
    return room_ && room_->captainId == (gpId.empty() ? PlayerInfo::Instance().GpId : gpId);
}

void TeamRooms::LoadTeamInfo() {
    if (!PlayerInfo::Instance().currRoomId.empty()) {
        // If loading fails, the id is cleared and the second call passes this branch by and drops
        // the room. With the id empty, it can't go round again.
        return Ask(NetProtocol::TEAM_LOAD, {}, nullptr, [this] {
            PlayerInfo::Instance().currRoomId.clear();
            LoadTeamInfo();
        });
    }
    room_.reset();
    QZMsgDispatcher::FireMsg(SceneEvent::TEAM_INFO_UPDATE);
    ChatManager::Instance().ClearTeamChat();
}

void TeamRooms::JoinTeam(const JsonValue& push) {
    // Destroys the old room object, so pointers to it must not be kept across this call.
    room_ = std::make_unique<MyTeamInfo>();
    room_->UpdateTeamMember(push.Get("data"));
    KXSceneManager::OpenInScene([this] {
        // Tested again, as the room may be gone by the time the lambda runs.
        if (room_) showRoom();
        CheckTeamStatus();
    });
    QZMsgDispatcher::FireMsg(SceneEvent::TEAM_INFO_UPDATE);
}

void TeamRooms::UpdateTeamInfo(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    // Null data drops the room. Other data is ignored if there is no room, since JoinTeam is what
    // creates one; the event fires in each case.
    if (data.IsNull()) {
        room_.reset();
    } else if (room_) {
        room_->UpdateTeamMember(data);
    }
    KXSceneManager::OpenInScene([this] { CheckTeamStatus(); });
    QZMsgDispatcher::FireMsg(SceneEvent::TEAM_INFO_UPDATE);
}

void TeamRooms::CheckTeamStatus() {
    if (!room_) return;
    QZDebug::Log("myTeamInfo:" + std::to_string(room_->roolStatus));
    // Both statuses lead to the line-ups. A status that isn't named in this method opens no
    // window.
    if (room_->roolStatus == RoomStatus::BanHeroes || room_->roolStatus == RoomStatus::LineUp) {
        showLineUps(room_->PlayId);
    }
    if (room_->roolStatus == RoomStatus::Matching) showMatch();
}

void TeamRooms::AskAbout(int code, const std::string& targetId, NetDelegate done) const {
    // Without a room nothing is sent, and done isn't called.
    if (!room_) return;
    JsonValue fields;
    fields.Add("targetId", targetId);
    if (!room_->roomId.empty()) fields.Add("roomId", room_->roomId);
    Ask(code, fields, std::move(done));
}

void TeamRooms::RemoveMember(const std::string& gpId, NetDelegate done) const {
    AskAbout(NetProtocol::TEAM_REMOVE_MEMBER, gpId, std::move(done));
}

void TeamRooms::ChangeCaptain(const std::string& gpId, NetDelegate done) const {
    AskAbout(NetProtocol::TEAM_CHANGE_LEADER, gpId, std::move(done));
}

void TeamRooms::MoveMemberPos(const std::string& gpId, NetDelegate done) const {
    AskAbout(NetProtocol::TEAM_MOVE_MEMBER_POS, gpId, std::move(done));
}

void TeamRooms::CancelMatch(NetDelegate done) { Ask(NetProtocol::TEAM_CANCEL_MATCH, {}, std::move(done)); }

void TeamRooms::StopMatching() {
    // Changes the local flag alone; CancelMatch is what tells the server.
    if (room_) room_->IsMatch = false;
}

void TeamRooms::InvitationAccept(const std::string& fromGpId) {
    AskWithMask(NetProtocol::TEAM_INVITATION_OPERATOR, {{"fromGpId", fromGpId}});
}

void TeamRooms::FastJoinRoom(int playId) {
    AskWithMask(NetProtocol::TEAM_ROOM_FAST_JOIN, {{"playId", playId}});
}

void TeamRooms::TeamChangeIndexReqAnswer(bool isAgreed, const JsonValue& requestId) {
    Ask(NetProtocol::TEAM_CHANGE_REQ_ANSWER, {{"requestId", requestId}, {"agree", isAgreed ? 1 : 0}});
}

// In the arenas, a member of the captain's guild counts twice.
int TeamRooms::GetTeamOutPut() const {
    constexpr int guildWar = PvpPlayId::SocietyWar;
    if (!room_ || room_->memberDict.size() < 2 || room_->PlayId == guildWar) return 0;
    const MyTeamMemberInfo* captain = room_->GetMemberInfo(room_->captainId);
    if (!captain) return 0;
    const std::string& guild = captain->societyId;
    // The double count also needs the captain's guild to be the player's own. Without the test for
    // an empty id, members without a guild could pass as friends.
    const bool isOwnGuild = !guild.empty() && guild == SocietyManager::Instance().SocietyId();
    int others = 0, friends = 0;
    for (const auto& [gpId, member] : room_->memberDict) {
        if (gpId == room_->captainId || member.isRobot) continue;
        ++others;
        if (isOwnGuild && member.societyId == guild) ++friends;
    }
    const GlobalConfig& settings = GlobalConfig::Instance();
    // Gives whole percent and drops the fraction. Take a captain, two players and a robot: others
    // is 2, and if one of the two is of the guild, friends is 1. In an arena with a ratio of 0.25
    // that makes 0.25 * 3 * 100 = 75.
    const auto percent = [](float ratio, int count) {
        return static_cast<int>(ratio * static_cast<float>(count) * 100);
    };
    switch (room_->PlayId) {
        case PvpPlayId::TeamStory:
            // Friends don't count here: with the same room and ratio, the result is 50.
            return percent(settings.teamChapterGamerAddRatio, others);
        case PvpPlayId::TeamArena5V5:
            return percent(settings.teamArena5v5GamerAddRatio, others + friends);
        case PvpPlayId::TeamArena3V3:
            return percent(settings.teamArena3v3GamerAddRatio, others + friends);
        default:
            return 0;
    }
}

}  // namespace lordward
