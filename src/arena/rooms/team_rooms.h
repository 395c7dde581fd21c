// The room protocol: what the player does in his team room, and what the server tells of it. The server owns
// the room; every change comes as a push, also those that the player asked for.
//
// TEAM_INFO_UPDATE is fired after every change, also when the room is gone.
#pragma once

#include <memory>
#include <string>

#include "arena/rooms/my_team_info.h"
#include "engine/core/signal.h"
#include "foundation/system_delegate.h"

namespace lordward {

class TeamRooms {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    // The windows that the phases of a room open; and the lists of the rooms in which a play is offered.
    Signal<> showRoom, showMatch;
    Signal<int> showLineUps, showRooms;
    // Somebody asks the player to join him, or to change places.
    Signal<const JsonValue&> onInvitation, onSeatRequest;
    Signal<> onExpelled;

    // None while he is in no room.
    const MyTeamInfo* GetMyTeamInfo() const { return room_.get(); }
    // Without an id: the player himself.
    bool isTeamCaptain(const std::string& gpId = "") const;
    // Asks for the room in which the player's data say he is.
    void LoadTeamInfo();

    // For the captain.
    void RemoveMember(const std::string& gpId, NetDelegate done) const;
    void ChangeCaptain(const std::string& gpId, NetDelegate done) const;
    void MoveMemberPos(const std::string& gpId, NetDelegate done) const;
    static void CancelMatch(NetDelegate done);
    void StopMatching();

    static void InvitationAccept(const std::string& fromGpId);
    static void FastJoinRoom(int playId);
    static void TeamChangeIndexReqAnswer(bool isAgreed, const JsonValue& requestId);

    // What the members add to the team's strength, in percent.
    int GetTeamOutPut() const;

  protected:
    void ListenToRooms(const Object* owner);
    void ForgetRoom() { room_.reset(); }

  private:
    void JoinTeam(const JsonValue& push);
    void UpdateTeamInfo(const JsonValue& push);
    void CheckTeamStatus();
    void AskAbout(int code, const std::string& targetId, NetDelegate done) const;

    std::unique_ptr<MyTeamInfo> room_;
};

}  // namespace lordward
