/*
 * Builds the structs of the finals from the server's JSON, each in its constructor, so that an
 * object is complete once it is made. A bracket nests deepest: championInfo is a list of rounds,
 * and groupBattleInfo a list of groups that each hold such rounds. ReadRounds reads both kinds.
 * Mind the key teamInfo: in a player it is the line-up, in a group it is the rounds.
 */
#include "arena/peak/out_game_match.h"

#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/player_text.h"
#include "player/player_info.h"

namespace lordward {

OutGamePlayer::OutGamePlayer(const JsonValue& json)
    : gpId(json.Get("gpId").GetString()),
      name(PlayerText(json.Get("name"))),
      icon(json.Get("icon").GetInt()),
      iconFrame(json.Get("iconFrame").GetInt()),
      areaId(json.Get("areaId").GetLong()),
      level(json.Get("level").GetInt()) {}

// Without the check for an empty id, a place with no player would count as the player himself
// while PlayerInfo has no id either.
bool OutGamePlayer::IsMe() const { return !gpId.empty() && gpId == PlayerInfo::Instance().GpId; }

OutGameMatchInfo::OutGameMatchInfo(const JsonValue& json)
    : OutGamePlayer(json),
      heroDic(ReadHeroes(json.Get("heroInfo"))),
      banHeroId(json.Get("banHeroId").GetInt()),
      supportRate(json.Get("supportRate").GetInt()),
      betRate(json.Get("betRate").GetFloat()) {
    JsonUtility::CopyJsonToIntList(json.Get("teamInfo"), teamInfo);
}

BracketMatch::BracketMatch(const JsonValue& json, int step)
    : step(step),
      teamId(json.Get("teamId").GetInt()),
      logId(json.Get("logId").GetLong()),
      attack(json.Get("attack")),
      defend(json.Get("defend")) {
    // A missing isWin becomes -1 and the match stays open. 1 means that the attacker won; 0, like
    // any other number that isn't negative, gives the match to the defender.
    const int isWin = JsonUtility::GetInt(json, "isWin", -1);
    if (isWin >= 0) result = isWin == 1 ? MatchResult::AttackerWon : MatchResult::DefenderWon;
}

namespace {

// Flattens the rounds into one list, in which each match carries the step of its round. Rounds of
// 4, 2 and 1 matches give 7 entries.
std::vector<BracketMatch> ReadRounds(const JsonValue& rounds) {
    std::vector<BracketMatch> matches;
    ForEachEntry(rounds, [&](const JsonValue& round) {
        const int step = round.Get("step").GetInt();
        ForEachEntry(round.Get("groupInfo"),
                     [&](const JsonValue& match) { matches.emplace_back(match, step); });
    });
    return matches;
}

}  // namespace

OutGameBracket::OutGameBracket(const JsonValue& data) : finals(ReadRounds(data.Get("championInfo"))) {
    ForEachEntry(data.Get("groupBattleInfo"),
                 [this](const JsonValue& group) { groups.push_back(ReadRounds(group.Get("teamInfo"))); });
}

OverLord::OverLord(const JsonValue& json)
    : OutGamePlayer(json),
      id(json.Get("id").GetString()),
      heroes(ReadHeroes(json.Get("heroInfo"))),
      isSameArea(json.Get("isSameArea").GetInt() > 0) {
    JsonUtility::CopyJsonToIntList(json.Get("teamInfo"), teamInfo);
    // The numbers are the values of Reward: a list of 1 and 3 marks Own and TeamBox as taken. A
    // number that comes twice counts once, as taken is a set.
    ForEachEntry(json.Get("receiveInfo"),
                 [this](const JsonValue& kind) { taken.insert(static_cast<Reward>(kind.GetInt())); });
}

}  // namespace lordward
