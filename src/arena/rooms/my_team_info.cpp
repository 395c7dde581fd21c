/*
 * Keeps the client's copy of a room and its members in step with the server's JSON. Room updates
 * may be partial: a key that is missing leaves its field as it was. Members are stored by player
 * id, while a separate list of ids gives the seats, so a lookup by seat goes through both. The
 * limits on players and the chapter aren't stored but looked up in the configs by the room's play
 * id.
 */
#include "arena/rooms/my_team_info.h"

#include <algorithm>

#include "arena/team/team_chapter_manager.h"
#include "battle_total_function_entity.pb.h"
#include "config/global_config.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "foundation/qz_debug.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"
#include "team_chapter_entity.pb.h"

namespace lordward {

namespace {

// A missing key keeps the old value, which is what allows partial updates. The overloads differ in
// the type of the field alone.
void Take(const JsonValue& json, const char* key, std::string& field) {
    if (json.HasKey(key)) field = json.Get(key).GetString();
}
void Take(const JsonValue& json, const char* key, int& field) {
    if (json.HasKey(key)) field = json.Get(key).GetInt();
}
void Take(const JsonValue& json, const char* key, std::int64_t& field) {
    if (json.HasKey(key)) field = json.Get(key).GetLong();
}
void TakeFlag(const JsonValue& json, const char* key, bool& field) {
    // Null counts as missing here. Of the numbers, 1 means true and the others false.
    if (json.HasKey(key) && !json.Get(key).IsNull()) field = json.Get(key).GetInt() == 1;
}

}  // namespace

void MyTeamMemberInfo::Update(const JsonValue& json) {
    gpId = json.Get("gpId").GetString();
    name = PlayerText(json.Get("gpName"));
    societyId = json.Get("societyId").GetString();
    level = json.Get("level").GetInt();
    vipLevel = PlayerManager::Instance().GetPlayerVipLvByScore(json.Get("vipScore").GetInt());
    battleSword = json.Get("battleSword").GetLong();
    icon = json.Get("icon").GetInt();
    // The one optional field of a member. The rest are read from each entry without a check for
    // the key.
    Take(json, "iconFrame", frame);
    ready = json.Get("ready").GetInt() == 1;
    isRobot = json.Get("gamerType").GetInt() == 1;
}

bool MyTeamMemberInfo::IsMe() const { return gpId == PlayerInfo::Instance().GpId; }

void MyTeamInfo::UpdateTeamMember(const JsonValue& json) {
    Take(json, "warPointId", WarPointId);
    if (json.HasKey("isAttack")) IsAttack = json.Get("isAttack").GetBoolean();
    Take(json, "roomId", roomId);
    Take(json, "captainId", captainId);
    Take(json, "level", level);
    Take(json, "instanceId", instanceId);
    Take(json, "playId", PlayId);
    TakeFlag(json, "isMatch", IsMatch);
    TakeFlag(json, "unlockRobot", unlockRobot);
    Take(json, "roomStatus", roolStatus);
    Take(json, "beginBanHeroTime", beginBanHeroTime);
    Take(json, "beginEmbattleTime", beginEmbattleTime);
    Take(json, "banned", bannedHero);
    Take(json, "attackBattleSword", attackBattleSword);
    Take(json, "defendBattleSword", defendBattleSword);
    // Without a play id the room's kind is unknown, so members, seats and the battle flag are left
    // alone. The fields above have been taken by then.
    if (PlayId == 0) return QZDebug::Log("玩法不能为0");

    if (const JsonValue members = json.Get("members"); !members.IsNull()) {
        // The members are gathered in a new map, so that those who are absent from the reply drop
        // out. A null list keeps the present members.
        std::map<std::string, MyTeamMemberInfo> now;
        ForEachEntry(members, [&](const JsonValue& entry) {
            const std::string gpId = entry.Get("gpId").GetString();
            const auto known = memberDict.find(gpId);
            // Starts from the known member, so that a frame missing from this entry keeps its
            // earlier value. A newcomer is created by the index operator on the next line.
            if (known != memberDict.end()) now.emplace(gpId, known->second);
            now[gpId].Update(entry);
        });
        memberDict = std::move(now);
    }
    // The position in this list is the seat number, so the server's order must be kept.
    if (const JsonValue seats = json.Get("position"); !seats.IsNull()) {
        Refill(memberPosList, seats,
               [](auto& list, const JsonValue& gpId) { list.push_back(gpId.GetString()); });
    }
    TakeFlag(json, "allowBattle", canBattle);
}

const MyTeamMemberInfo* MyTeamInfo::GetMemberInfo(int seat) const {
    const bool isTaken = seat >= 0 && std::cmp_less(seat, memberPosList.size());
    // Null both for a seat outside the list and for an id that has no member entry.
    return isTaken ? GetMemberInfo(memberPosList[static_cast<std::size_t>(seat)]) : nullptr;
}

const MyTeamMemberInfo* MyTeamInfo::GetMemberInfo(const std::string& gpId) const {
    return Find(memberDict, gpId);
}

const MyTeamMemberInfo* MyTeamInfo::GetMyInfo() const { return GetMemberInfo(PlayerInfo::Instance().GpId); }

int MyTeamInfo::GetMemberSort(const std::string& gpId) const {
    const auto seat = std::ranges::find(memberPosList, gpId);
    // Gives the seat, counted from 0, or -1 for a player who has none.
    return seat == memberPosList.end() ? -1 : static_cast<int>(seat - memberPosList.begin());
}

// May be null for a play id without a config. The limits below then become 0.
const BattleTotalFunctionEntity* MyTeamInfo::Schedule() const {
    return PvpBattleLogManager::Instance().GetBattleTotalFunctionEntity(PlayId);
}

int MyTeamInfo::MaxPlayer() const { return Schedule() ? Schedule()->MaxPlayer() : 0; }
int MyTeamInfo::MinPlayer() const { return Schedule() ? Schedule()->MinPlayer() : 0; }
// The check for a schedule matters: without it the limit would be 0, and even an empty room would
// count as full.
bool MyTeamInfo::IsFull() const { return Schedule() && std::ssize(memberPosList) >= MaxPlayer(); }

const TeamChapterEntity* MyTeamInfo::GetTeamChapterConfig() const {
    return PlayId == PvpPlayId::TeamStory
               ? TeamChapterManager::Instance().GetTeamChapterEntityByDifficulty(instanceId, level)
               : nullptr;
}

bool MyTeamInfo::CanShowOneInvitation() const {
    const TeamChapterEntity* chapter = GetTeamChapterConfig();
    // Rooms other than the team story have no chapter and end here with false. Callers that allow
    // such rooms must test the kind first.
    if (!chapter) return false;
    const GlobalConfig& settings = GlobalConfig::Instance();
    const PlayerInfo& player = PlayerInfo::Instance();
    // Either condition is enough. If a chapter opens at level 30 and the limit is 10, a player of
    // level 40 may invite, and so may a lower one with the required VIP level.
    return player.Level >= chapter->OpenLevel() + settings.teamBattleAutoInviteLevelLimit ||
           player.VipLevel() >= settings.teamBattleAutoInviteVipLimit;
}

}  // namespace lordward
