/*
 * Reads the mines' records from the server's JSON and answers who holds a point at this moment.
 * Whether a point is held isn't stored: it follows from comparing endTime with the server's clock,
 * so a point becomes free without a message. Clear and SetFree therefore release a point by
 * setting endTime to 0.
 */
#include "guild/mine/mine_info.h"

#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "net/game_manager.h"
#include "player/player_info.h"

namespace lordward {

namespace {

ArenaRankData ReadPlayer(const JsonValue& json) {
    ArenaRankData player;
    player.Init(json);
    return player;
}

}  // namespace

void MineInfo::Init(const JsonValue& json) {
    Index = json.Get("index").GetInt();
    Area = json.Get("area").GetInt();
    Page = json.Get("page").GetInt();
    occupyTime = json.Get("occupyStartTime").GetLong();
    endTime = json.Get("occupyEndTime").GetLong();
    upgradeProgress = json.Get("upgradeProgress").GetInt();
    Player = ReadPlayer(json.Get("profileInfo"));
    Refill(achievedBoxIds, json.Get("boxId"),
           [](auto& boxes, const JsonValue& id) { boxes.push_back(id.GetInt()); });
    // Stands last so that whoever is told finds the fields filled already.
    refreshDel();
}

void MineInfo::Clear() {
    // IsAt no longer matches the old place after this, so whoever needs the place must read it
    // before.
    Index = Area = Page = 0;
    occupyTime = endTime = 0;
}

void MineInfo::SetFree(int area, int page, int index) {
    Area = area;
    Page = page;
    Index = index;
    upgradeProgress = isFree;
    endTime = 0;
}

// At an end time of 500 the point is held at 499 and over at 501; at exactly 500 both this and
// IsOver() are false.
bool MineInfo::IsOccupied() const { return GameManager::Instance().GetCurrentTime() < endTime; }

bool MineInfo::IsOver() const { return endTime > 0 && endTime < GameManager::Instance().GetCurrentTime(); }

bool MineInfo::IsAt(const JsonValue& json) const {
    return json.Get("area").GetInt() == Area && json.Get("page").GetInt() == Page &&
           json.Get("index").GetInt() == Index;
}

// The name alone wouldn't do, because Player keeps the last holder after the time is up or Clear()
// has run.
bool MineInfo::IsHeldByMe() const { return IsOccupied() && Player.GpId == PlayerInfo::Instance().GpId; }

MineLogInfo::MineLogInfo(const JsonValue& json)
    : Id(json.Get("id").GetString()),
      Type_(json.Get("type").GetInt()),
      Name(PlayerText(json.Get("logInfo").Get("occupierName"))),
      TargetName(PlayerText(json.Get("logInfo").Get("occupantName"))),
      Area(json.Get("logInfo").Get("area").GetInt()),
      Page(json.Get("logInfo").Get("page").GetInt()),
      Index(json.Get("logInfo").Get("index").GetInt()),
      CreateAt(json.Get("time").GetLong()) {}

MineOccupyInfo::MineOccupyInfo(const JsonValue& json)
    : Type_(json.Get("type").GetInt()),
      Id(json.Get("id").GetInt()),
      Player(ReadPlayer(json.Get("profileInfo"))),
      CreateAt(json.Get("time").GetLong()) {
    // With no entry in "mine", Area stays 0, which the enemy list takes as "holds no point". If
    // there are several, only the first is used.
    if (json.Get("mine").GetLength() < 1) return;
    const JsonValue point = json.Get("mine").Get(0);
    Area = point.Get("area").GetInt();
    Page = point.Get("page").GetInt();
    Index = point.Get("index").GetInt();
}

// SocietyName isn't read here and stays empty.
MineMemberNum::MineMemberNum(const JsonValue& json)
    : Area(json.Get("societyMine").Get("area").GetInt()),
      Page(json.Get("societyMine").Get("page").GetInt()),
      Num(json.Get("num").GetInt()) {}

}  // namespace lordward
