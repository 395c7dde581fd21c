/*
 * Holds the rankings of the first days as the server sends them, and derives from them what the
 * player can take or hasn't looked at yet. Init registers two handlers: one fills in whole
 * rankings, the other changes only whether a reward was received. LoadSevenRank stores nothing
 * itself; the data gets in through these handlers. Readers get a copy from GetSevenRankData, with
 * a locked ranking in place of one that has no data.
 */
#include "activities/first_week/week_ranks.h"

#include <algorithm>

#include "activities/records/take.h"
#include "config/global_config.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "foundation/time_utility.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "net/game_manager.h"
#include "net/net_cmd_manager.h"
#include "player/player_info.h"
#include "rank_reward_entity.pb.h"
#include "social/rank_manager.h"

namespace lordward {

void SevenRankData::Init(const JsonValue& json) {
    Take(json, "myRank", MyRank);
    Take(json, "rankType", RankType);
    Take(json, "status", Status);
    // Sent as a number here, while LoadSevenRankRec reads a boolean.
    Received = json.Get("received").GetInt() == 1;
    const JsonValue top = json.Get("topGamer");
    TopIcon = JsonUtility::GetInt(top, "icon", -1);
    TopGpId = top.Get("gpId").GetString();
    TopName = PlayerText(top.Get("name"));
    Take(top, "iconFrame", TopIconFrame);
    Take(json, "beginTime", BeginTime);
    Take(json, "endTime", EndTime);
}

// Both ends belong to the band: place 10 is in 4-10 and not in 11-20. The place -1 is in no band
// that starts at 0 or above.
bool SevenRankData::IsInBand(const RankRewardEntity& band) const {
    return band.RankStart() <= MyRank && MyRank <= band.RankEnd();
}

void WeekRanks::Init() {
    NetCmdManager::Register(NetCall::SEVEN_RANK_DATA, Bind<&WeekRanks::LoadSevenRankData>(this));
    NetCmdManager::Register(NetCall::UPDATE_SEVEN_RANK_REC, Bind<&WeekRanks::LoadSevenRankRec>(this));
}

void WeekRanks::Clear() {
    ranks_.clear();
    seen_.Clear();
}

void WeekRanks::LoadSevenRankData(const JsonValue& push) {
    ForEachEntry(push.Get("data"), [&](const JsonValue& json) {
        // An entry without a type, or with type 0, is dropped. Known types are updated in place,
        // new ones are added.
        if (const int type = json.Get("rankType").GetInt()) ranks_[type].Init(json);
    });
}

void WeekRanks::LoadSevenRankRec(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    auto* rank = Find(ranks_, data.Get("rankType").GetInt());
    // For a ranking that has no data yet the push is ignored, not stored as a half-filled entry.
    if (rank) rank->Received = data.Get("received").GetBoolean();
}

SevenRankData WeekRanks::GetSevenRankData(int rankType) const {
    const auto* rank = Find(ranks_, rankType);
    return rank ? *rank : SevenRankData{rankType};
}

bool WeekRanks::IsOpenSevenRankAct() const {
    const GameManager& clock = GameManager::Instance();
    // The end itself is excluded: with a period of 7, the activity is closed from exactly seven
    // days after the starting point.
    return clock.GetCurrentTime() <
           clock.GetSPTZero(PlayerInfo::Instance().serverPublishTime) +
               GlobalConfig::Instance().sevenDayRankActivityPeriod * TimeUtility::day;
}

void WeekRanks::LoadSevenRank(NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::SEVEN_RANK_LOAD, {}, std::move(success), std::move(fail));
}

void WeekRanks::GetSevenRankReward(int rankType, NetDelegate success, NetDelegate fail) {
    const auto onTaken = [=, this](const JsonValue& reply) {
        // Looked up again when the reply arrives, since the rankings may have been cleared in the
        // meantime. It is marked before success runs, so whatever success redraws already sees the
        // reward as taken.
        if (auto* rank = Find(ranks_, rankType)) rank->Received = true;
        success(reply);
    };
    Ask(NetProtocol::GET_SEVEN_RANK_REWARD, {{"rankType", rankType}}, onTaken, std::move(fail));
}

bool WeekRanks::GetTabCanReceive(int rankType) const {
    const SevenRankData rank = GetSevenRankData(rankType);
    if (rank.Status != SevenRankData::END_STATUS || rank.Received) return false;
    // The bands are stored under the shifted type: for ranking 2 they are those of type 702. A
    // player outside all bands has nothing to take.
    return std::ranges::any_of(RankManager::Instance().GetRankRewardListByType(rankType + rewardTypeAdded),
                               [&](const RankRewardEntity* band) { return rank.IsInBand(*band); });
}

bool WeekRanks::GetTabRed(int rankType) const {
    const bool isRunning = GetSevenRankData(rankType).Status == SevenRankData::DOING_STATUS;
    // A running ranking is marked until it is looked at, an ended one until its reward is taken. A
    // locked one gets no mark, because it has no reward to take either.
    return isRunning ? !seen_.IsClicked(rankType) : GetTabCanReceive(rankType);
}

bool WeekRanks::GetSevenRankRed() const {
    // Goes through the rankings that have data, and only while the activity is open.
    return IsOpenSevenRankAct() &&
           std::ranges::any_of(ranks_, [this](const auto& rank) { return GetTabRed(rank.first); });
}

}  // namespace lordward
