#include "server/peak/bracket.h"

#include <algorithm>
#include <random>

#include "pvp/pvp_constants.h"
#include "server/line_ups.h"
#include "server/peak/rivals.h"

namespace lordward::server {
namespace {

constexpr std::size_t groupSize = 32;
constexpr char kings[] = "king", masters[] = "master";

// The same for everybody who asks in a season.
std::mt19937 DiceOf(const Json& record, const std::string& group, int match) {
    const auto season = record["season"].get<unsigned>();
    return std::mt19937(season * 1000 + static_cast<unsigned>(match) + (group == kings ? 500 : 0));
}

// Whoever is clearly stronger wins, and between near equals luck decides. What has once been decided stays,
// and so do the heroes with whom the player fought.
int Decide(const Session& session, Json& record, const std::string& group, const PeakMatch& match) {
    constexpr int firstOfMasters = 500;
    const std::string id = std::to_string(match.id);
    const std::string result = std::to_string(match.id + (group == kings ? 0 : firstOfMasters));
    if (record["won"].contains(result)) return record["won"][result];
    const bool isOwn = match.attacker == session.gpId || match.defender == session.gpId;
    // An older save knows his own matches by their number alone, also among the masters.
    if (isOwn && record["teams"].contains(id)) return record["won"].at(id);
    const Json attackers = TeamsIn(session, record, match, match.attacker);
    const Json defenders = TeamsIn(session, record, match, match.defender);
    if (match.attacker == session.gpId) record["teams"][id] = attackers;
    if (match.defender == session.gpId) record["teams"][id] = defenders;
    std::mt19937 dice = DiceOf(record, group, match.id);
    const double luck = std::uniform_real_distribution(0.8, 1.25)(dice);
    const int isWin = HasWon(attackers, defenders, luck) ? 1 : 0;
    record["won"][result] = isWin;
    return isWin;
}

std::vector<std::string> PlayersOf(const Session& session, const Json& record, const std::string& group) {
    const std::size_t first = group == kings ? 0 : groupSize;
    std::vector<std::string> players;
    for (std::size_t i = first; i < first + groupSize; ++i) players.emplace_back(Rivals()[i].gpId);
    if (record["group"] == group) players.back() = session.gpId;
    std::mt19937 dice = DiceOf(record, group, 0);
    std::shuffle(players.begin(), players.end(), dice);
    return players;
}

// The best place that the player is sure of.
void KeepPlace(const Session& session, Json& record, const std::string& group, const PeakMatch& match) {
    if (match.isWin < 0 || (match.attacker != session.gpId && match.defender != session.gpId)) return;
    const bool hasWon = match.Winner() == session.gpId;
    int place = 0;
    switch (match.stage) {
        case Last32:
            place = hasWon ? 16 : 32;
            break;
        case Last16:
            place = hasWon ? 8 : 16;
            break;
        case LastEight:
            place = hasWon ? 4 : 8;
            break;
        case ThirdPlace:
            place = hasWon ? 3 : 4;
            break;
        case Final:
            place = hasWon ? 1 : 2;
            break;
        default:
            place = hasWon ? 2 : 4;
    }
    record["place"] = place + (group == masters ? static_cast<int>(groupSize) : 0);
}

// The matches up to a stage of the season that the player's record is about.
std::vector<PeakMatch> PlayUntil(int now, const Session& session, Json& record, const std::string& group) {
    std::vector<PeakMatch> all;
    const auto play = [&](int stage, const std::vector<std::string>& players) {
        std::vector<std::string> winners, losers;
        for (std::size_t i = 0; i + 1 < players.size(); i += 2) {
            PeakMatch match{static_cast<int>(all.size()) + 1, stage, players[i], players[i + 1]};
            if (stage < now) match.isWin = Decide(session, record, group, match);
            KeepPlace(session, record, group, match);
            winners.push_back(match.Winner());
            losers.push_back(match.Loser());
            all.push_back(match);
        }
        return std::pair(winners, losers);
    };
    std::vector<std::string> players = PlayersOf(session, record, group);
    for (int stage = Last32; stage <= LastEight; ++stage) {
        players = play(stage, players).first;
        if (now <= stage) return all;
    }
    const auto [finalists, others] = play(LastFour, players);
    if (now > LastFour) play(ThirdPlace, others);
    if (now > LastFour) play(Final, finalists);
    return all;
}

// Once the draw has begun, the player's group is settled: none for who doesn't take part.
const Json& SettleGroup(const Session& session, Json& record) {
    if (!record.contains("group")) {
        constexpr int goodRank = 32;
        const int rank = record.value("scoreRank", 0);
        const bool takesPart = !SavedLineUp(session.Player(), PvpPlayId::PeakGame).empty();
        record["group"] = !takesPart ? "" : rank > 0 && rank <= goodRank ? kings : masters;
    }
    return record["group"];
}

}  // namespace

std::string PeakGroup(Session& session) {
    Json& record = PeakRecord(session);
    if (PeakNow(session.world).stage == ScorePhase) return "";
    return SettleGroup(session, record);
}

std::vector<PeakMatch> PeakBracket(Session& session, const std::string& group) {
    const int now = PeakNow(session.world).stage;
    if (now < Draw) return {};
    PeakGroup(session);  // decides whether the player takes part
    return PlayUntil(now, session, PeakRecord(session), group);
}

void EndPeakFinals(Session& session) {
    Json& player = session.Player();
    Json& record = player["peakGame"];
    const bool hasFought = record.value("scoreRank", 0) > 0;
    if (!record.contains("group") && !hasFought) return;  // he has had nothing to do with them
    SettleGroup(session, record);
    for (const std::string group : {kings, masters}) {
        const std::vector<PeakMatch> bracket = PlayUntil(Champion, session, record, group);
        if (group == kings) player["peakTitles"][record["season"].dump()] = bracket.back().Winner();
        for (Json& bet : player["peakBets"]) {
            if (bet["isWin"] != -1 || bet["season"] != record["season"] || bet["groupName"] != group)
                continue;
            SettleBet(bet, bracket.at(bet["teamId"].get<std::size_t>() - 1));
        }
    }
}

// Whoever was right gets twice his stake.
void SettleBet(Json& bet, const PeakMatch& match) {
    const std::int64_t won = bet["betId"] == match.Winner() ? 2 * bet["betNum"].get<std::int64_t>() : 0;
    const std::int64_t recording = std::stoll(bet["id"].get<std::string>());
    bet.update({{"isWin", match.isWin}, {"winNum", won}, {"due", won}, {"logId", recording}});
}

int BannedBy(const Session& session, Json& record, const PeakMatch& match, const std::string& gpId) {
    if (gpId == session.gpId) return record["banned"].value(std::to_string(match.stage), 0);
    if (std::stoi(gpId.substr(1)) % 3 != 0) return 0;
    const std::string& opponent = match.attacker == gpId ? match.defender : match.attacker;
    const auto firstOf = [](const LineUp& lineUp) { return lineUp.empty() ? 0 : lineUp.front(); };
    if (const Person* rival = FindRival(opponent)) return firstOf(RivalLineUp(*rival, session.world));
    Json& banned = record["bannedOwn"][std::to_string(match.id)];
    if (banned.is_null()) banned = firstOf(SavedLineUp(session.Player(), PvpPlayId::PeakGame));
    return banned;
}

Json TeamsIn(const Session& session, Json& record, const PeakMatch& match, const std::string& gpId) {
    const std::string id = std::to_string(match.id);
    if (gpId == session.gpId && record["teams"].contains(id)) return record["teams"][id];
    const Person* rival = FindRival(gpId);
    const Json& player = session.Player();
    Json teams = rival ? Teams(AsMet(player, *rival), session.world)
                       : Teams(player, SavedLineUp(player, PvpPlayId::PeakGame), session.world);
    const int banned =
        BannedBy(session, record, match, gpId == match.attacker ? match.defender : match.attacker);
    for (Json& team : teams) {
        Json& heroes = team["teamHeros"];
        const auto hero = std::ranges::find_if(heroes, [&](const Json& h) { return h["heroId"] == banned; });
        if (hero == heroes.end() || heroes.size() == 1) continue;
        team["battleSword"] =
            team["battleSword"].get<std::int64_t>() - (*hero)["battleSword"].get<std::int64_t>();
        heroes.erase(hero);
    }
    return teams;
}

const PeakMatch* OwnMatch(const Session& session, const std::vector<PeakMatch>& bracket) {
    const auto found = std::ranges::find_if(bracket, [&](const PeakMatch& match) {
        return match.isWin < 0 && (match.attacker == session.gpId || match.defender == session.gpId);
    });
    return found == bracket.end() ? nullptr : &*found;
}

}  // namespace lordward::server
