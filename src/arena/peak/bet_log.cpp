/*
 * Keeps the log of bets. MergeBetLog turns server entries into records, lets them replace the held
 * ones that IsSame matches, then cuts, sorts and writes the log. TimeOfNews relies on that order,
 * since it takes the first entry as the newest.
 */
#include "arena/peak/bet_log.h"

#include <algorithm>
#include <tuple>

#include "config/vorn_data_manager.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "net/player_file.h"
#include "peak_bet_record_datas.pb.h"

namespace lordward {

namespace {

constexpr char file[] = "bet_info_log_";
constexpr char pendingId[] = "0";  // the id of a bet that the server hasn't sent yet

PeakBetInfoEntity ToBet(const JsonValue& json) {
    const JsonValue attack = json.Get("attack"), defend = json.Get("defend");
    PeakBetInfoEntity bet;
    bet.set_id(json.Get("id").GetString());
    bet.set_attackname(PlayerText(attack.Get("name")));
    bet.set_defendname(PlayerText(defend.Get("name")));
    bet.set_attackgpid(attack.Get("gpId").GetString());
    bet.set_defendgpid(defend.Get("gpId").GetString());
    bet.set_attackareaid(attack.Get("areaId").GetString());
    bet.set_defendareaid(defend.Get("areaId").GetString());
    bet.set_iswin(json.Get("isWin").GetInt());
    bet.set_betid(json.Get("betId").GetString());
    bet.set_betnum(json.Get("betNum").GetInt());
    bet.set_winnum(json.Get("winNum").GetInt());
    bet.set_createat(json.Get("createAt").GetLong());
    bet.set_groupname(json.Get("groupName").GetString());
    bet.set_teamid(json.Get("teamId").GetInt());
    bet.set_logid(json.Get("logId").GetLong());
    return bet;
}

bool IsSame(const PeakBetInfoEntity& held, const PeakBetInfoEntity& told) {
    const auto match = [](const PeakBetInfoEntity& bet) {
        return std::tie(bet.groupname(), bet.attackgpid(), bet.defendgpid(), bet.betid());
    };
    // A held bet with a real id matches only by that id, and an empty id from the server never
    // matches.
    if (held.id() != pendingId) return !told.id().empty() && held.id() == told.id();
    // A pending bet has no id to compare, so group, team, both players and the bet's choice
    // decide. The team is compared apart because std::tie takes only lvalues, and an int getter
    // returns a value.
    return held.teamid() == told.teamid() && match(held) == match(told);
}

}  // namespace

std::unique_ptr<PeakBetRecordDatas> LoadBetLog() {
    auto log = VornDataManager::LoadExteralData<PeakBetRecordDatas>(FileOfPlayer(file),
                                                                    VornDataManager::DATA_LOG_FORMAT);
    // Callers get an object they own, never null.
    return log ? std::move(log) : std::make_unique<PeakBetRecordDatas>();
}

void MergeBetLog(PeakBetRecordDatas& log, const JsonValue& bets) {
    constexpr int longestLog = 20;
    auto& held = *log.mutable_betinfologs();
    std::remove_reference_t<decltype(held)> merged;
    ForEachEntry(bets, [&](const JsonValue& json) {
        const PeakBetInfoEntity bet = ToBet(json);
        const auto isSame = [&bet](const PeakBetInfoEntity& other) { return IsSame(other, bet); };
        held.erase(std::remove_if(held.begin(), held.end(), isSame), held.end());
        // If the server names a bet twice, the first entry stays.
        if (std::none_of(merged.begin(), merged.end(), isSame)) *merged.Add() = bet;
    });
    merged.MergeFrom(held);
    // The cut precedes the sort, so new bets stand in front: 3 new and 19 held make 22, and the
    // last 2 held are dropped, the oldest from the previous sort.
    if (merged.size() > longestLog) merged.DeleteSubrange(longestLog, merged.size() - longestLog);
    // Stable, so of bets with equal times the new ones stay ahead of the held.
    std::stable_sort(merged.begin(), merged.end(),
                     [](const auto& a, const auto& b) { return a.createat() > b.createat(); });
    held.Swap(&merged);
    VornDataManager::WriteData(FileOfPlayer(file), log, VornDataManager::DATA_LOG_FORMAT);
}

// The clocks of client and server may differ by some seconds.
std::int64_t TimeOfNews(const PeakBetRecordDatas& log) {
    constexpr std::int64_t margin = 60;
    std::int64_t time = log.betinfologs().empty() ? 0 : log.betinfologs(0).createat();
    for (const PeakBetInfoEntity& bet : log.betinfologs()) {
        // A negative iswin marks an open bet, whose result must be asked for again. With the
        // newest at 1000 and an open one at 700, the time is 640.
        if (bet.iswin() < 0) time = std::min(time, bet.createat() - margin);
    }
    return time;
}

}  // namespace lordward
