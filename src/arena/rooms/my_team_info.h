// The team room that the player is in: its members, and the actions that the server allows.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "foundation/json_value.h"

class BattleTotalFunctionEntity;
class TeamChapterEntity;

namespace lordward {

// The phases in which the client opens a window.
struct RoomStatus {
    enum Id : int { Gathering = 0, BanHeroes = 5, LineUp = 10, Matching = 30 };
};

struct MyTeamMemberInfo {
    std::string gpId, name, societyId;
    int level = 0;
    int vipLevel = 0;
    std::int64_t battleSword = 0;
    int icon = 0;
    int frame = 0;
    bool ready = false;
    bool isRobot = false;

    void Update(const JsonValue& json);
    bool IsMe() const;
};

struct MyTeamInfo {
    std::string roomId, captainId;
    int PlayId = 0;
    int instanceId = 0;  // number of the team copy, and its difficulty
    int level = 0;
    int WarPointId = 0;  // the point of a guild war that the team fights for
    bool IsAttack = false;
    std::int64_t attackBattleSword = 0, defendBattleSword = 0;

    int roolStatus = RoomStatus::Gathering;
    bool IsMatch = false;
    bool canBattle = false;  // the server will begin by itself before long
    bool unlockRobot = false;
    std::int64_t beginBanHeroTime = 0, beginEmbattleTime = 0;  // on the server's clock
    int bannedHero = 0;                                        // no member of the team can put this hero up

    std::map<std::string, MyTeamMemberInfo> memberDict;  // by gpId
    std::vector<std::string> memberPosList;              // by seat

    // Takes the fields of the update, and keeps the others.
    void UpdateTeamMember(const JsonValue& json);

    // The member on a seat, from 0; none for an empty seat.
    const MyTeamMemberInfo* GetMemberInfo(int seat) const;
    const MyTeamMemberInfo* GetMemberInfo(const std::string& gpId) const;
    const MyTeamMemberInfo* GetMyInfo() const;
    // The member's seat; -1 for none.
    int GetMemberSort(const std::string& gpId) const;
    int MaxPlayer() const;
    int MinPlayer() const;
    bool IsFull() const;

    // None for a room that plays no team copy.
    const TeamChapterEntity* GetTeamChapterConfig() const;
    // Whether the player's level, or his VIP level, allows him to invite everybody at once.
    bool CanShowOneInvitation() const;

  private:
    const BattleTotalFunctionEntity* Schedule() const;
};

}  // namespace lordward
