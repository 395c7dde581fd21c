/*
 * Turns the server's JSON about wild bosses into the records that the manager and the panels read.
 * Each constructor copies its fields out once, so a record doesn't follow later changes and is
 * replaced as a whole. WildBossConfig is the outermost one and builds the boss, its members and
 * both logs from a single object.
 */
#include "bosses/wild/wild_boss_records.h"

#include "foundation/entries.h"
#include "foundation/player_text.h"

namespace lordward {

namespace {

WildBossLogMsgEntity ToLog(const JsonValue& json) {
    // The names and ids of both sides lie in the nested msg object, while id, type, time and score
    // lie beside it.
    const JsonValue message = json.Get("msg");
    WildBossLogMsgEntity log;
    log.set_id(json.Get("id").GetString());
    log.set_type(json.Get("type").GetInt());
    log.set_battlegpid(message.Get("battleGpId").GetString());
    log.set_battlename(PlayerText(message.Get("battleName")));
    log.set_targetgpid(message.Get("targetGpId").GetString());
    log.set_targetname(PlayerText(message.Get("targetName")));
    log.set_time(json.Get("time").GetLong());
    log.set_deltascore(json.Get("deltaScore").GetInt());
    return log;
}

WildBossLogs ToLogs(const JsonValue& list) {
    WildBossLogs logs;
    ForEachEntry(list, [&](const JsonValue& entry) { logs.push_back(ToLog(entry)); });
    return logs;
}

}  // namespace

// The manager also builds this from nullptr to stand for no data, so each read here has to cope
// with a null value.
WildBossInfo::WildBossInfo(const JsonValue& json)
    : id(json.Get("id").GetString()),
      fightBossTime(json.Get("fightBossTime").GetLong()),
      fightPlayerTime(json.Get("fightPlayerTime").GetLong()),
      openBoxTime(json.Get("openBoxTime").GetLong()),
      boxList(ReadRewards(json.Get("boxList"))),
      clearFightBossCount(json.Get("clearFightBossCount").GetInt()),
      clearFightPlayerCount(json.Get("clearFightPlayerCount").GetInt()) {}

// Several keys differ from the fields: summoner fills callerName, killer fills killName, and
// isDead is no plain flag but a number of WildBossStatue, so 1 becomes Rob and 2 Disappear.
WildBossListConfig::WildBossListConfig(const JsonValue& json)
    : id(json.Get("id").GetString()),
      configId(json.Get("configId").GetInt()),
      bossLevel(json.Get("level").GetInt()),
      hp(json.Get("hp").GetLong()),
      maxHp(json.Get("maxHp").GetLong()),
      deadline(json.Get("deadline").GetLong()),
      callerName(PlayerText(json.Get("summoner"))),
      killName(PlayerText(json.Get("killer"))),
      bossStatue(WildBossStatue(json.Get("isDead").GetInt())) {}

WildBossMenberConfig::WildBossMenberConfig(const JsonValue& json)
    : gpId(json.Get("gpId").GetString()),
      name(PlayerText(json.Get("name"))),
      societyName(PlayerText(json.Get("scoietyName"))),
      icon(json.Get("icon").GetInt()),
      level(json.Get("level").GetInt()),
      rank(json.Get("rank").GetInt()),
      battleSword(json.Get("battleSword").GetLong()),
      score(json.Get("score").GetLong()),
      isOwner(json.Get("isOwner").GetInt() > 0) {}

WildBossConfig::WildBossConfig(const JsonValue& json)
    : boss(json),
      allLogsList(ToLogs(json.Get("allLogs"))),
      myLogsList(ToLogs(json.Get("myLogs"))),
      myMaxDamage(json.Get("myMaxDamage").GetLong()) {
    // On this level rank is the list of members; inside each entry the same key is the member's
    // place.
    ForEachEntry(json.Get("rank"), [this](const JsonValue& entry) { menberList.emplace_back(entry); });
}

}  // namespace lordward
