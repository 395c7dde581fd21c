/*
 * Keeps the logs of two arenas with the same code. Load reads a log or makes an empty one. Merge
 * reads the server's entries with the Read overload for their type, drops those that Holds finds,
 * joins the rest with the old ones and writes the whole log. The public functions only choose the
 * list and the file prefix, which must be the same for loading and merging.
 */
#include "net/battle_logs.h"

#include <algorithm>

#include "config/vorn_data_manager.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "foundation/player_text.h"
#include "net/player_file.h"
#include "vorn_arena_record_datas.pb.h"
#include "vorn_score_arena_record_datas.pb.h"

namespace lordward {
namespace {

// The prefixes are part of the file names, spelling included: with another one, the logs already
// stored wouldn't be found.
constexpr char arenaFile[] = "Arena_log_";
constexpr char scoreArenaFile[] = "Score_Arent_Log_";

template <class Log>
std::unique_ptr<Log> Load(const char* prefix) {
    auto log = VornDataManager::LoadExteralData<Log>(FileOfPlayer(prefix), VornDataManager::DATA_LOG_FORMAT);
    return log ? std::move(log) : std::make_unique<Log>();
}

// The names differ in places: the server's "battleSword" becomes battlecombat, and "createAt"
// becomes createdat, by which Merge sorts.
void Read(const JsonValue& json, VornArenaRecordEntity& entry) {
    entry.set_id(json.Get("id").GetString());
    entry.set_battlerank(json.Get("battleRank").GetInt());
    entry.set_battlegpid(json.Get("battleGpId").GetString());
    entry.set_battlename(PlayerText(json.Get("battleName")));
    entry.set_battleicon(json.Get("battleIcon").GetInt());
    entry.set_battlelevel(json.Get("battleLevel").GetInt());
    entry.set_targetrank(json.Get("targetRank").GetInt());
    entry.set_targetgpid(json.Get("targetGpId").GetString());
    entry.set_targetname(PlayerText(json.Get("targetName")));
    entry.set_societyname(PlayerText(json.Get("societyName")));
    entry.set_targeticon(json.Get("targetIcon").GetInt());
    entry.set_targetlevel(json.Get("targetLevel").GetInt());
    entry.set_iswin(json.Get("isWin").GetInt());
    entry.set_createdat(json.Get("createAt").GetLong());
    entry.set_battlevip(json.Get("battleVip").GetInt());
    entry.set_targetvip(json.Get("targetVip").GetInt());
    entry.set_battlecombat(json.Get("battleSword").GetLong());
    entry.set_targetcombat(json.Get("targetBattleSword").GetLong());
    entry.set_targetsocietyname(PlayerText(json.Get("targetSocietyName")));
}

// Merge finds this overload by the entry's type, so another kind of log needs a Read of its own.
void Read(const JsonValue& json, VornScoreArenaRecordEntity& entry) {
    entry.set_id(json.Get("id").GetString());
    entry.set_battlescore(json.Get("battleScore").GetLong());
    entry.set_battlegpid(json.Get("battleGpId").GetString());
    entry.set_battlename(PlayerText(json.Get("battleName")));
    entry.set_iswin(json.Get("isWin").GetInt());
    entry.set_createdat(json.Get("createAt").GetLong());
    entry.set_deltascore(json.Get("deltaScore").GetLong());
    entry.set_battleareaid(json.Get("battleAreaId").GetInt());
    entry.set_type(json.Get("type").GetInt());
}

template <class Entries>
bool Holds(const Entries& entries, const std::string& id) {
    // An entry without an id never counts as held, so several of them can stand side by side.
    return !id.empty() &&
           std::any_of(entries.begin(), entries.end(), [&](const auto& entry) { return entry.id() == id; });
}

// The new entries go in front of the old ones. The log is cut to its longest length before it is sorted.
template <class Log, class Entries>
void Merge(Log& log, Entries& held, const JsonValue& added, const char* prefix, bool isComplete = true) {
    constexpr int longestLog = 20;
    if (added.GetLength() <= 0) return;
    Entries merged;
    ForEachEntry(added, [&](const JsonValue& json) {
        typename Entries::value_type entry;
        Read(json, entry);
        if (!Holds(held, entry.id()) && !Holds(merged, entry.id())) *merged.Add() = entry;
    });
    // When the log has all of the entries already, neither the log nor its file is touched.
    if (merged.empty()) return;
    merged.MergeFrom(held);
    // With 20 old entries and 3 new ones, the last 3 of the 23 go. These are the oldest, as the
    // old list was sorted by the merge before.
    if (merged.size() > longestLog) merged.DeleteSubrange(longestLog, merged.size() - longestLog);
    // Entries of the same time keep their order, the new ones in front.
    std::stable_sort(merged.begin(), merged.end(),
                     [](const auto& a, const auto& b) { return a.createdat() > b.createdat(); });
    // The list belongs to the log, so this puts the result into the log before it is written.
    held.Swap(&merged);
    // After the sort, the first entry is the newest, and there is at least one.
    if (isComplete) log.set_lastlogtime(held[0].createdat());
    VornDataManager::WriteData(FileOfPlayer(prefix), log, VornDataManager::DATA_LOG_FORMAT);
}

}  // namespace

std::unique_ptr<VornArenaRecordDatas> LoadArenaLog() { return Load<VornArenaRecordDatas>(arenaFile); }
std::unique_ptr<VornScoreArenaRecordDatas> LoadScoreArenaLog() {
    return Load<VornScoreArenaRecordDatas>(scoreArenaFile);
}

void MergeArenaLog(VornArenaRecordDatas& log, const JsonValue& entries) {
    Merge(log, *log.mutable_arenalogs(), entries, arenaFile);
}

void MergeScoreArenaLog(VornScoreArenaRecordDatas& log, const JsonValue& entries) {
    Merge(log, *log.mutable_scorearenalogs(), entries, scoreArenaFile);
}

void AddToScoreArenaLog(VornScoreArenaRecordDatas& log, const JsonValue& entry) {
    // Merge wants a list, so the entry is wrapped in an array of one. The last argument leaves
    // lastlogtime alone; should the same entry come again in a later list, its id keeps it out.
    Merge(log, *log.mutable_scorearenalogs(), JsonValue::Array().Add(entry), scoreArenaFile, false);
}

}  // namespace lordward
