// The team room that the player is in: who sits in it, and what the server lets it do.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "foundation/json_value.h"

class BattleTotalFunctionEntity;
class TeamChapterEntity;

namespace lordward {

// The phases to which the client answers.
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
    int instanceId = 0;  // the team copy, and its difficulty
    int level = 0;
    int WarPointId = 0;  // of a guild war
    bool IsAttack = false;
    std::int64_t attackBattleSword = 0, defendBattleSword = 0;

    int roolStatus = RoomStatus::Gathering;
    bool IsMatch = false;
    bool canBattle = false;  // the server begins by itself before long
    bool unlockRobot = false;
    std::int64_t beginBanHeroTime = 0, beginEmbattleTime = 0;  // on the server's clock
    int bannedHero = 0;                                        // nobody of the team puts him up

    std::map<std::string, MyTeamMemberInfo> memberDict;  // by gpId
    std::vector<std::string> memberPosList;              // by seat

    // What the update doesn't name stays.
    void UpdateTeamMember(const JsonValue& json);

    // By seat, from 0; none for an empty one.
    const MyTeamMemberInfo* GetMemberInfo(int seat) const;
    const MyTeamMemberInfo* GetMemberInfo(const std::string& gpId) const;
    const MyTeamMemberInfo* GetMyInfo() const;
    // None: -1.
    int GetMemberSort(const std::string& gpId) const;
    int MaxPlayer() const;
    int MinPlayer() const;
    bool IsFull() const;

    // None for a room that plays no team copy.
    const TeamChapterEntity* GetTeamChapterConfig() const;
    // Whether the player is far enough to ask everybody at once.
    bool CanShowOneInvitation() const;

  private:
    const BattleTotalFunctionEntity* Schedule() const;
};

}  // namespace lordward
