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

// The same for everybody who asks.
std::mt19937 DiceOf(const World& world, const std::string& group, int match) {
    const auto season = static_cast<unsigned>(PeakNow(world).season);
    return std::mt19937(season * 1000 + static_cast<unsigned>(match) + (group == kings ? 500 : 0));
}

std::int64_t PowerOfPlayer(const Session& session, const std::string& gpId) {
    if (const Person* rival = FindRival(gpId)) return rival->battleSword;
    return PowerOf(session.Player(), SavedLineUp(session.Player(), PvpPlayId::PeakGame));
}

// What has once been decided about the player stays.
int Decide(Session& session, const std::string& group, const PeakMatch& match) {
    const std::string& own = session.gpId;
    Json& won = PeakRecord(session)["won"];
    const std::string id = std::to_string(match.id);
    const bool isOwn = match.attacker == own || match.defender == own;
    if (isOwn && won.contains(id)) return won[id];
    const double attack = static_cast<double>(PowerOfPlayer(session, match.attacker));
    const double defence = static_cast<double>(PowerOfPlayer(session, match.defender));
    std::mt19937 dice = DiceOf(session.world, group, match.id);
    const double chance = std::clamp(0.5 + (attack - defence) / std::max(attack + defence, 1.0), 0.1, 0.9);
    const int isWin = std::bernoulli_distribution(chance)(dice) ? 1 : 0;
    if (isOwn) won[id] = isWin;
    return isWin;
}

std::vector<std::string> PlayersOf(Session& session, const std::string& group) {
    const std::size_t first = group == kings ? 0 : groupSize;
    std::vector<std::string> players;
    for (std::size_t i = first; i < first + groupSize; ++i) players.emplace_back(Rivals()[i].gpId);
    if (PeakGroup(session) == group) players.back() = session.gpId;
    std::mt19937 dice = DiceOf(session.world, group, 0);
    std::shuffle(players.begin(), players.end(), dice);
    return players;
}

// The best place that the player is sure of.
void KeepPlace(Session& session, const std::string& group, const PeakMatch& match) {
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
    PeakRecord(session)["place"] = place + (group == masters ? static_cast<int>(groupSize) : 0);
}

}  // namespace

std::string PeakGroup(Session& session) {
    Json& record = PeakRecord(session);
    if (PeakNow(session.world).stage == ScorePhase) return "";
    if (!record.contains("group")) {
        constexpr int goodRank = 32;
        const int rank = record.value("scoreRank", 0);
        const bool takesPart = !SavedLineUp(session.Player(), PvpPlayId::PeakGame).empty();
        record["group"] = !takesPart ? "" : rank > 0 && rank <= goodRank ? kings : masters;
    }
    return record["group"];
}

std::vector<PeakMatch> PeakBracket(Session& session, const std::string& group) {
    const int now = PeakNow(session.world).stage;
    std::vector<PeakMatch> all;
    if (now < Draw) return all;
    const auto play = [&](int stage, const std::vector<std::string>& players) {
        std::vector<std::string> winners, losers;
        for (std::size_t i = 0; i + 1 < players.size(); i += 2) {
            PeakMatch match{static_cast<int>(all.size()) + 1, stage, players[i], players[i + 1]};
            if (stage < now) match.isWin = Decide(session, group, match);
            KeepPlace(session, group, match);
            winners.push_back(match.Winner());
            losers.push_back(match.Loser());
            all.push_back(match);
        }
        return std::pair(winners, losers);
    };
    std::vector<std::string> players = PlayersOf(session, group);
    for (int stage = Last32; stage <= LastEight; ++stage) {
        players = play(stage, players).first;
        if (now <= stage) return all;
    }
    const auto [finalists, others] = play(LastFour, players);
    if (now > LastFour) play(ThirdPlace, others);
    if (now > LastFour) play(Final, finalists);
    return all;
}

const PeakMatch* OwnMatch(const Session& session, const std::vector<PeakMatch>& bracket) {
    const auto found = std::ranges::find_if(bracket, [&](const PeakMatch& match) {
        return match.isWin < 0 && (match.attacker == session.gpId || match.defender == session.gpId);
    });
    return found == bracket.end() ? nullptr : &*found;
}

}  // namespace lordward::server
