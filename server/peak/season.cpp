/*
 * Keeps the clock of the peak game and each player's record in it. The season and its stage are
 * computed from the world's time whenever they are needed, and only an offset is stored. Clients
 * hear of a stage in a reply or by a delayed message, and both remember what was told so that it
 * isn't sent twice. PeakRecord pays and resets a record of an earlier season before it hands it
 * out.
 */
#include "server/peak/season.h"

#include "game_config_score_match_division.pb.h"
#include "net/codes/player.h"
#include "server/peak/bracket.h"
#include "server/profile.h"
#include "server/requests/social/ranking.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr std::int64_t firstHour = 21;
// In the order of PeakStage. The last eight add up to 3600 seconds, so all nine fill a day
// exactly; PeakNow relies on this to stop within the array.
constexpr std::int64_t stageSeconds[] = {23 * hour, 300, 600, 600, 600, 600, 300, 300, 300};

// The time on a clock whose days are the seasons.
std::int64_t SeasonTime(const World& world) {
    return world.Now() + world.OffsetFromUtc() - firstHour * hour + world.peakOffset;
}

constexpr int finalsReward = 20, scoreReward = 18;

void PayDivision(Session& session, std::int64_t score) {
    const auto* row = FindRow<GameConfigScoreMatchDivision>(session.world, [score](const auto& division) {
        return division.scoremin() <= score && score <= division.scoremax();
    });
    if (!row) return;
    Write(session, "division", Price(row->seasonreward()),
          "[mail:function_name_59]: [mail:" + row->name() + "]");
}

// Marks a stage as told to the player. Returns whether it was new to him.
bool MarkTold(World& world, const std::string& gpId, const Json& state) {
    Json& told = (*world.Player(gpId))["summitBattleInfo"];
    return std::exchange(told, state) != state;
}

}  // namespace

PeakTime PeakNow(const World& world) {
    const std::int64_t time = SeasonTime(world);
    // At 83400 seconds, taking off 82800 and 300 leaves 300 of the third stage's 600: the stage is
    // Last32 and ends in 300 seconds.
    std::int64_t left = time % day;
    int stage = 0;
    while (left >= stageSeconds[stage]) left -= stageSeconds[stage++];
    return {time / day, stage + 1, world.Now() + stageSeconds[stage] - left};
}

void EnterPeakStage(World& world, int stage) {
    std::int64_t begin = 0;
    for (int i = 0; i + 1 < stage; ++i) begin += stageSeconds[i];
    // Moves the clock within its present day, forwards or backwards, so the season's number stays
    // the same.
    world.peakOffset += begin - SeasonTime(world) % day;
}

Json PeakState(const World& world) {
    const PeakTime now = PeakNow(world);
    const bool isRound = now.stage >= Last32 && now.stage <= Final;
    return {{"type", 26},
            {"processStatus", now.stage},
            {"betStatus", isRound ? now.stage : 0},
            {"scoreMatchEndTime", now.stage == ScorePhase ? now.end : -1},
            {"groupBattleCount", 64}};
}

void TellPeakStage(Session& session, Reply& out) {
    const Json state = PeakState(session.world);
    if (MarkTold(session.world, session.gpId, state))
        out.Push(NetCall::ON_SYNC_MESSAGE, Json::array({state}));
}

void AwaitPeakStage(const Session& session) {
    constexpr std::int64_t untilNextHeartbeat = 40;
    const std::int64_t left = PeakNow(session.world).end - session.world.Now();
    if (left > untilNextHeartbeat) return;
    // The id is copied because the task runs after this request. The state is computed anew then,
    // and a player who has left isn't marked, so he can still be told later.
    session.world.later.push_back({static_cast<double>(left), [gpId = session.gpId](World& world) {
                                       const Json state = PeakState(world);
                                       if (world.isConnected(gpId) && MarkTold(world, gpId, state))
                                           Tell(world, gpId, NetCall::ON_SYNC_MESSAGE, Json::array({state}));
                                   }});
}

Json NewPeakRecord() {
    return {{"season", 0}, {"score", 0}, {"offers", Json::array()}, {"place", 0}, {"fights", 0}};
}

void EndPeakSeason(Session& session) {
    // Comes first, because it settles the places that are paid below.
    BeginPeakSeason(session.world);
    Json& record = session.Player()["peakGame"];
    // Season 0 marks a record that hasn't joined a season. The reset below brings it back to 0, so
    // a second call pays nothing.
    if (record["season"] == 0 || record["season"] == PeakNow(session.world).season) return;
    const bool hasFought = record.value("fights", 1) > 0;  // old saves lack it
    const int rank = hasFought ? record.value("scoreRank", 0) : 0;
    PayPlace(session, scoreReward, rank);
    if (rank > 0) PayDivision(session, record["score"]);
    PayPlace(session, finalsReward, record["place"].get<std::int64_t>());
    // Nine tenths of the score carry over, rounded down: 1005 becomes 904. It is read before the
    // record is replaced.
    const std::int64_t score = record["score"].get<std::int64_t>() * 9 / 10;
    record = NewPeakRecord();
    record["score"] = score;
}

Json& PeakRecord(Session& session) {
    EndPeakSeason(session);
    Json& record = session.Player()["peakGame"];
    // Joins the player to the season; until it changes, further calls leave his record as it is.
    record["season"] = PeakNow(session.world).season;
    return record;
}

}  // namespace lordward::server
