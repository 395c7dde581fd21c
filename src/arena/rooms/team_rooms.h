// The room protocol: the player's requests about his team room, and the server's pushes. The server owns
// the room; every change comes as a push, also one that the player has asked for.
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

    // Opens the window of a room's phase; showRooms opens the list of a play's rooms.
    Signal<> showRoom, showMatch;
    Signal<int> showLineUps, showRooms;
    // Another player invites the player into a room, or asks him to change places.
    Signal<const JsonValue&> onInvitation, onSeatRequest;
    Signal<> onExpelled;

    // The player's room, or none.
    const MyTeamInfo* GetMyTeamInfo() const { return room_.get(); }
    // Whether a member is the captain; without an id, whether the player is.
    bool isTeamCaptain(const std::string& gpId = "") const;
    // Asks for the room that the player's data name.
    void LoadTeamInfo();

    // Requests of the captain.
    void RemoveMember(const std::string& gpId, NetDelegate done) const;
    void ChangeCaptain(const std::string& gpId, NetDelegate done) const;
    void MoveMemberPos(const std::string& gpId, NetDelegate done) const;
    static void CancelMatch(NetDelegate done);
    void StopMatching();

    static void InvitationAccept(const std::string& fromGpId);
    static void FastJoinRoom(int playId);
    static void TeamChangeIndexReqAnswer(bool isAgreed, const JsonValue& requestId);

    // The members' bonus to the team's strength, in percent.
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
