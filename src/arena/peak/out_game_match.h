// The server's data of the finals: matches with their two players, the rounds, and the champions.
#pragma once

#include <cstdint>
#include <set>
#include <string>
#include <vector>

#include "arena/opponents/opponent_hero.h"

namespace lordward {

class JsonValue;

struct OutGamePlayer {
    OutGamePlayer() = default;
    explicit OutGamePlayer(const JsonValue& json);

    std::string gpId;
    std::string name;
    int icon = 0;
    int iconFrame = 0;
    std::int64_t areaId = 0;
    int level = 0;

    bool IsMe() const;
};

// A player of a match, with his line-up.
struct OutGameMatchInfo : OutGamePlayer {
    OutGameMatchInfo() = default;
    explicit OutGameMatchInfo(const JsonValue& json);

    std::vector<int> teamInfo;  // heroes by place, five to a team
    OpponentHeroes heroDic;
    int banHeroId = 0;    // the hero whom the player has banned from the opponent's line-up; below 1: none
    int supportRate = 0;  // the player's share of the bets, in hundredths of a percent
    float betRate = 0;    // a won bet pays the stake times this
};

struct OutGameBet {
    std::string gpId;
    std::int64_t betNum = 0;
};

// The group and number of a match.
struct OutGameMatchId {
    std::string groupName;
    int teamId = 0;
    bool operator==(const OutGameMatchId&) const = default;
};

struct OutGameMatch {
    OutGameMatchInfo attack, defend;
    std::vector<OutGameBet> myBets;
};

enum class MatchResult : int { Open = -1, DefenderWon = 0, AttackerWon = 1 };

// A match as the bracket shows it.
struct BracketMatch {
    BracketMatch(const JsonValue& json, int step);

    int step = 0;  // the stage of the match's round
    int teamId = 0;
    std::int64_t logId = 0;  // id of the recorded fight; 0 while there is none
    MatchResult result = MatchResult::Open;
    OutGamePlayer attack, defend;

    bool IsDecided() const { return result != MatchResult::Open; }
    const OutGamePlayer& Winner() const { return result == MatchResult::AttackerWon ? attack : defend; }
};

struct OutGameBracket {
    explicit OutGameBracket(const JsonValue& data);

    std::vector<std::vector<BracketMatch>> groups;
    std::vector<BracketMatch> finals;
};

struct OverLord : OutGamePlayer {
    enum class Reward : int { Own = 1, Worship = 2, TeamBox = 3 };

    explicit OverLord(const JsonValue& json);

    std::string id;  // id of the record
    std::vector<int> teamInfo;
    OpponentHeroes heroes;
    std::set<Reward> taken;
    bool isSameArea = false;

    // The reward that the player can take: the champion's own, or the one for honouring the champion.
    Reward Kind() const { return IsMe() ? Reward::Own : Reward::Worship; }
    bool IsTaken(Reward reward) const { return taken.contains(reward); }
};

}  // namespace lordward
