/*
 * Merges the server's replies into the run. Ranks, claimed waves and the claim time keep their old
 * values when a reply lacks them, while waves, heroes, monsters and cards are replaced together,
 * and only by a reply that has currWave.
 */
#include "campaign/cloister/lost_cloister_data.h"

#include <limits>

#include "battle/battle_manager.h"
#include "foundation/json_utility.h"

namespace lordward {

namespace {

Vector3 ToPoint(const JsonValue& json) {
    return {json.Get("x").GetFloat(), json.Get("y").GetFloat(), json.Get("z").GetFloat()};
}

LostCloisterMonsterInfo ToMonster(const JsonValue& json) {
    return {.monsterId = json.Get("monsterId").GetInt(),
            .pos = ToPoint(json.Get("pos")),
            .dir = ToPoint(json.Get("dir")),
            .hp = json.Get("hp").GetFloat(),
            .pathId = json.Get("pathId").GetInt(),
            .pathIndex = json.Get("pathIndex").GetInt(),
            .pathType = json.Get("pathType").GetInt()};
}

}  // namespace

void LostCloisterData::SetInfo(const JsonValue& data) {
    myRank = JsonUtility::GetInt(data, "rank", myRank);
    lastRank = JsonUtility::GetInt(data, "lastRank", lastRank);
    // Some replies are the run itself, others hold it as a field.
    SetCloisterInfo(data.Get("cloisterInfo").IsNull() ? data : data.Get("cloisterInfo"));
}

void LostCloisterData::SetCloisterInfo(const JsonValue& info) {
    // Without currWave the reply doesn't describe a run, and nothing is taken from it here.
    if (!info.HasKey("currWave")) return;
    // An endlessLv above 0 replaces the server's wave: 25 gives currWave 25 and battleWave 26,
    // whatever was sent.
    const int tested = BattleManager::Instance().endlessLv;
    currWave = tested > 0 ? tested : info.Get("currWave").GetInt();
    // Adding 1 to the largest int would overflow, which is undefined, so there the wave stays.
    battleWave = currWave < std::numeric_limits<int>::max() ? currWave + 1 : currWave;
    highWave = info.Get("highWave").GetInt();
    startWave = info.Get("startWave").GetInt();
    JsonUtility::CopyJsonToIntList(info.Get("battleArray"), battleArray);
    JsonUtility::CopyJsonToIntList(info.Get("energyArray"), energyArray);
    JsonUtility::CopyJsonToIntList(info.Get("buffInfo"), buffInfo);
    // The list is filled by appending, so the monsters of the last battle must go first.
    monsterInfoList.clear();
    for (const JsonValue& monster : info.Get("monsterInfo").GetElements()) {
        monsterInfoList.push_back(ToMonster(monster));
    }
    SetRecvedWaves(info);
    lastRecvProfitTime = JsonUtility::GetLong(info, "lastRecvProfitTime", lastRecvProfitTime);
}

void LostCloisterData::SetRecvedWaves(const JsonValue& data) {
    recvedMaxWaves = JsonUtility::GetInt(data, "recvedMaxWave", recvedMaxWaves);
}

}  // namespace lordward
