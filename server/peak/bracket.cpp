/*
 * Plays the finals of a peak season: two groups of 32, filled up with rivals, in knockout rounds.
 * No timer drives them: whenever somebody asks, the bracket is worked out anew up to the present
 * stage, and matches of past stages are decided then. All state lies in world.peakFinals, where
 * results, line-ups, teams and bans are kept by match, so that a later call finds the same
 * outcome. BeginPeakSeason closes the old season, with places, bets and champion, before it clears
 * that state for the new one.
 */
#include "server/peak/bracket.h"

#include <algorithm>
#include <random>

#include "pvp/pvp_constants.h"
#include "server/line_ups.h"
#include "server/peak/rivals.h"
#include "server/peak/season.h"
#include "server/profile.h"

namespace lordward::server {
namespace {

constexpr std::size_t groupSize = 32;
constexpr char kings[] = "king", masters[] = "master";

// Unique over seasons and groups: in season 7, match 3 is 7003 for the kings and 7503 for the
// masters. Match 0 is never played; its number serves the draw.
std::int64_t LogId(const World& world, const std::string& group, int match) {
    return world.peakFinals["season"].get<std::int64_t>() * 1000 + (group == kings ? 0 : 500) + match;
}

// Gives the same numbers each time for the same match.
std::mt19937 DiceOf(std::int64_t logId) { return std::mt19937(static_cast<unsigned>(logId)); }

std::string KeyOf(const PeakMatch& match, const std::string& gpId) {
    return std::to_string(match.logId) + " " + gpId;
}

// The teams with which a player fights in this match. Those of a real player are stored with his line-up, as
// he may change it later.
Json KeepTeams(World& world, const PeakMatch& match, const std::string& gpId) {
    const Json teams = TeamsIn(world, match, gpId);
    // Only real players are stored. A rival's teams are worked out again when needed.
    if (FindRival(gpId)) return teams;
    world.peakFinals["lineUps"][KeyOf(match, gpId)] = PeakLineUp(world, gpId);
    world.peakFinals["teams"][KeyOf(match, gpId)] = teams;
    return teams;
}

// Whether the attacker wins: the clearly stronger player does, and between near equals luck decides. The
// result is stored and never changes.
int Decide(World& world, const PeakMatch& match) {
    Json& finals = world.peakFinals;
    const std::string id = std::to_string(match.logId);
    // A stored result comes first, so later changes to heroes or line-ups can't turn a match
    // round.
    if (finals["won"].contains(id)) return finals["won"][id];
    const Json attackers = KeepTeams(world, match, match.attacker);
    const Json defenders = KeepTeams(world, match, match.defender);
    std::mt19937 dice = DiceOf(match.logId);
    // 0.8 is 1 / 1.25, so luck can favour either side by the same factor.
    const double luck = std::uniform_real_distribution(0.8, 1.25)(dice);
    const int isWin = HasWon(attackers, defenders, luck) ? 1 : 0;
    finals["won"][id] = isWin;
    return isWin;
}

// Plays a group's matches up to a stage, and returns them.
std::vector<PeakMatch> PlayUntil(int now, World& world, const std::string& group) {
    std::vector<PeakMatch> all;
    const auto play = [&](int stage, const std::vector<std::string>& players) {
        std::vector<std::string> winners, losers;
        // Neighbours in the list meet, and the winners keep their order, so the draw settles the
        // whole path to the final.
        for (std::size_t i = 0; i + 1 < players.size(); i += 2) {
            // Numbers run from 1 in the order of play, and a bet's teamId is such a number.
            // Changing the order of the rounds would move bets to other matches.
            const int id = static_cast<int>(all.size()) + 1;
            PeakMatch match{id, stage, players[i], players[i + 1], -1, LogId(world, group, id)};
            // Only past stages are decided. The matches of the present one are listed with isWin
            // -1.
            if (stage < now) match.isWin = Decide(world, match);
            winners.push_back(match.Winner());
            losers.push_back(match.Loser());
            all.push_back(match);
        }
        return std::pair(winners, losers);
    };
    std::vector<std::string> players = world.peakFinals[group];
    for (int stage = Last32; stage <= LastEight; ++stage) {
        players = play(stage, players).first;
        // The next round's players aren't known before this one is over. At Last32 the result is
        // 16 open matches.
        if (now <= stage) return all;
    }
    const auto [finalists, others] = play(LastFour, players);
    // Both matches are known once the last four have played. The final must come last, as match
    // 32, because EndFinals takes the champion from the end of the bracket.
    if (now > LastFour) play(ThirdPlace, others);
    if (now > LastFour) play(Final, finalists);
    return all;
}

bool IsKing(const Json& player) {
    // Without a scoreRank the player has 0 and isn't a king; ranks 1 to 32 are.
    const int rank = player["peakGame"].value("scoreRank", 0);
    return rank > 0 && rank <= static_cast<int>(groupSize);
}

// Draws both groups. Real players take the places of the weakest rivals.
void DrawGroups(World& world) {
    Json& finals = world.peakFinals;
    // The groups are drawn once a season. Callers may ask for the draw each time.
    if (finals.contains(kings)) return;
    std::vector<std::string> players[2];
    for (const auto& [gpId, player] : world.players) {
        if (player["peakGame"]["season"] != finals["season"]) continue;
        // A player without a saved line-up couldn't fight, so he isn't drawn.
        if (SavedLineUp(player, PvpPlayId::PeakGame).empty()) continue;
        players[IsKing(player) ? 0 : 1].push_back(gpId);
        // Gathers what the players hold under "met" in one place, since AsMet is given the finals
        // here and not a single player.
        finals["met"].update(player["scoreArena"].value("met", Json::object()));
    }
    for (std::size_t i = 0; i < std::size(players); ++i) {
        std::vector<std::string>& drawn = players[i];
        // If more real players qualify than there are places, the first 32 in the order of
        // world.players stay.
        drawn.resize(std::min(drawn.size(), groupSize));
        // Kings are filled up from rival 0 and masters from rival 32. With 3 real kings, rivals 0
        // to 28 come in and 29 to 31 stay out.
        for (std::size_t rival = i * groupSize; drawn.size() < groupSize; ++rival) {
            drawn.emplace_back(Rivals()[rival].gpId);
        }
        const char* group = i == 0 ? kings : masters;
        // A fixed seed for each season and group, so the same entrants always give the same draw.
        std::mt19937 dice = DiceOf(LogId(world, group, 0));
        std::shuffle(drawn.begin(), drawn.end(), dice);
        finals[group] = drawn;
    }
}

void KeepPlace(World& world, const std::string& gpId, int place) {
    // Rivals have no record in the world, so their places are dropped.
    if (Json* player = world.Player(gpId)) (*player)["peakGame"]["place"] = place;
}

// Stores each player's place. The winner of a round gets a better one after the next round.
void KeepPlaces(World& world, const std::string& group, const std::vector<PeakMatch>& bracket) {
    constexpr int ofLoser[] = {32, 16, 8, 4, 4, 2};  // the loser's place, from the first round on
    for (const PeakMatch& match : bracket) {
        // The masters' places follow those of the kings: the loser of their final is 2 + 32 =
        // 34th, the winner 33rd.
        const int place = ofLoser[match.stage - Last32] + (group == kings ? 0 : static_cast<int>(groupSize));
        KeepPlace(world, match.Loser(), place);
        // Later rounds overwrite this, so the bracket must be walked in order. A king who wins the
        // first round gets 31, then 16 if he loses the second or 15 if he wins it.
        KeepPlace(world, match.Winner(), place - 1);
    }
}

void SettleBets(World& world, const std::string& group, const std::vector<PeakMatch>& bracket) {
    for (auto& [gpId, player] : world.players) {
        for (Json& bet : player["peakBets"]) {
            // -1 marks an open bet. Settled ones are passed over, so none is paid twice.
            if (bet["isWin"] != -1 || bet["season"] != world.peakFinals["season"]) continue;
            if (bet["groupName"] == group) SettleBet(bet, bracket.at(bet["teamId"].get<std::size_t>() - 1));
        }
    }
}

void EndFinals(World& world) {
    Json& finals = world.peakFinals;
    // If no groups were drawn and nobody has a rank in this season, there is nothing to play out.
    const bool isWanted =
        finals.contains(kings) || std::ranges::any_of(world.players, [&](const auto& entry) {
            const Json& record = entry.second["peakGame"];
            return record["season"] == finals["season"] && record.value("scoreRank", 0) > 0;
        });
    if (!isWanted) return;
    DrawGroups(world);
    for (const std::string group : {kings, masters}) {
        // With Champion as the stage, all matches are decided, also those that nobody looked at
        // during the season.
        const std::vector<PeakMatch> bracket = PlayUntil(Champion, world, group);
        KeepPlaces(world, group, bracket);
        SettleBets(world, group, bracket);
        if (group == kings)
            finals["champions"][finals["season"].dump()] =
                PeakPlayer(world, bracket.back(), bracket.back().Winner());
    }
}

}  // namespace

void BeginPeakSeason(World& world) {
    Json& finals = world.peakFinals;
    const std::int64_t season = PeakNow(world).season;
    if (finals["season"] == season) return;
    // Must run before the state is replaced below, as it needs the old groups, results and bans.
    // In a new world there is no season to end.
    if (!finals["season"].is_null()) EndFinals(world);
    Json champions = finals["champions"];
    for (auto old = champions.begin(); old != champions.end();) {
        // Erasing gives the next entry, so the loop goes on without a step of its own. If 5
        // seasons were remembered, season 12 would keep the champions from 7 on.
        old = std::stoll(old.key()) < season - rememberedSeasons ? champions.erase(old) : std::next(old);
    }
    // Only titles and champions survive. Dropping the groups is what makes DrawGroups draw again.
    finals = {{"season", season}, {"titles", finals["titles"]}, {"champions", champions}};
}

std::string PeakGroup(Session& session) {
    PeakRecord(session);
    // While scores are still being won, the ranks may change, so nothing is drawn yet.
    if (PeakNow(session.world).stage == ScorePhase) return "";
    DrawGroups(session.world);
    for (const char* group : {kings, masters}) {
        if (Holds(session.world.peakFinals[group], session.gpId)) return group;
    }
    return "";
}

std::vector<PeakMatch> PeakBracket(Session& session, const std::string& group) {
    PeakRecord(session);  // a player who asks for the finals takes part in the season
    const int now = PeakNow(session.world).stage;
    if (now < Draw) return {};
    DrawGroups(session.world);
    return PlayUntil(now, session.world, group);
}

// A right bet brings twice its stake.
void SettleBet(Json& bet, const PeakMatch& match) {
    // A stake of 50 brings 100 if the bet names the winner, otherwise 0.
    const std::int64_t won = bet["betId"] == match.Winner() ? 2 * bet["betNum"].get<std::int64_t>() : 0;
    const std::int64_t recording = std::stoll(bet["id"].get<std::string>());
    bet.update({{"isWin", match.isWin}, {"winNum", won}, {"due", won}, {"logId", recording}});
}

// The hero that this player forbids his opponent, or 0 for none. A stored choice counts first; a
// real player without one bans nobody.
int BannedBy(World& world, const PeakMatch& match, const std::string& gpId) {
    const Json& banned = world.peakFinals["banned"];
    if (banned.contains(KeyOf(match, gpId))) return banned[KeyOf(match, gpId)];
    // The first character of a rival's id is skipped: one numbered 12 bans a hero, as 12 % 3 is 0,
    // while 13 doesn't.
    if (!FindRival(gpId) || std::stoi(gpId.substr(1)) % 3 != 0) return 0;
    const std::string& opponent = match.attacker == gpId ? match.defender : match.attacker;
    const auto firstOf = [](const LineUp& lineUp) { return lineUp.empty() ? 0 : lineUp.front(); };
    if (const Person* rival = FindRival(opponent)) return firstOf(RivalLineUp(*rival, world));
    const int best = firstOf(SavedLineUp(*world.Player(opponent), PvpPlayId::PeakGame));
    // Stored because a real opponent may save another line-up later, which would otherwise change
    // the ban.
    BanHero(world, match, gpId, best);
    return best;
}

void BanHero(World& world, const PeakMatch& match, const std::string& gpId, std::int64_t hero) {
    world.peakFinals["banned"][KeyOf(match, gpId)] = hero;
}

Json TeamsIn(World& world, const PeakMatch& match, const std::string& gpId) {
    const Json& fought = world.peakFinals["teams"];
    // Teams that have fought are shown as they were, with the ban already taken out.
    if (fought.contains(KeyOf(match, gpId))) return fought[KeyOf(match, gpId)];
    Json teams;
    if (const Person* rival = FindRival(gpId)) {
        teams = Teams(AsMet(world.peakFinals, *rival), world);
    } else {
        const Json& player = *world.Player(gpId);
        teams = Teams(player, SavedLineUp(player, PvpPlayId::PeakGame), world);
    }
    // The ban that counts for these teams is the opponent's, so the other side is asked.
    const int banned = BannedBy(world, match, gpId == match.attacker ? match.defender : match.attacker);
    for (Json& team : teams) {
        Json& heroes = team["teamHeros"];
        const auto hero = std::ranges::find_if(heroes, [&](const Json& h) { return h["heroId"] == banned; });
        // A team's only hero stays even when banned, so no team is left empty.
        if (hero == heroes.end() || heroes.size() == 1) continue;
        // The power must be read before the hero is erased. A team of 900 that loses a hero of 300
        // goes on with 600.
        AddTo(team["battleSword"], -NumberOf(*hero, "battleSword"));
        heroes.erase(hero);
    }
    return teams;
}

Json PeakHead(World& world, const std::string& gpId) {
    if (const Person* rival = FindRival(gpId)) {
        Json head = Describe(AsMet(world.peakFinals, *rival));
        head["areaId"] = AreaOf(*rival);
        return head;
    }
    // Refuses unknown ids here, because the code below takes the player's record for granted.
    if (!world.Player(gpId)) throw Refusal{BadRequest};
    const Session player{world, gpId, ""};
    Json head = DescribePlayer(player);
    head["areaId"] = player.Player()["areaId"];
    return head;
}

Json PeakLineUp(World& world, const std::string& gpId) {
    if (const Person* rival = FindRival(gpId)) {
        return ShowLineUp(AsMet(world.peakFinals, *rival), world, "heroInfo");
    }
    const Json* player = world.Player(gpId);
    if (!player) throw Refusal{BadRequest};
    return ShowLineUp(*player, SavedLineUp(*player, PvpPlayId::PeakGame), "heroInfo");
}

Json PeakPlayer(World& world, const PeakMatch& match, const std::string& gpId) {
    Json shown = PeakHead(world, gpId);
    const Json& fought = world.peakFinals["lineUps"];
    // The line-up is the one that fought, if stored, while the head shows the player as he is now.
    shown.update(fought.contains(KeyOf(match, gpId)) ? fought[KeyOf(match, gpId)] : PeakLineUp(world, gpId));
    return shown;
}

// The player's match that is still open, or null if he is out or all is decided. The pointer leads
// into the caller's bracket and is valid only as long as that is.
const PeakMatch* OwnMatch(const Session& session, const std::vector<PeakMatch>& bracket) {
    const auto found = std::ranges::find_if(bracket, [&](const PeakMatch& match) {
        return match.isWin < 0 && (match.attacker == session.gpId || match.defender == session.gpId);
    });
    return found == bracket.end() ? nullptr : &*found;
}

// Moves what players of older saves hold themselves into the shared finals. It does nothing once
// these have content.
void SharePeakFinals(World& world) {
    Json& finals = world.peakFinals;
    if (!finals.empty()) return;
    for (auto& [gpId, player] : world.players) {
        // JSON sorts null below numbers, so the first season found replaces the missing one and
        // the latest wins.
        finals["season"] = std::max(finals["season"], player["peakGame"]["season"]);
        finals["titles"].update(player.value("peakTitles", Json::object()));
        player.erase("peakTitles");
        for (Json& bet : player["peakBets"]) {
            if (bet["isWin"] != -1) continue;
            const std::string attacker = bet["attack"]["gpId"], defender = bet["defend"]["gpId"];
            // The side that was bet on is made the winner, so each open bet is paid as a right
            // one.
            const int isWin = bet["betId"] == attacker ? 1 : 0;
            SettleBet(bet, {bet["teamId"], 0, attacker, defender, isWin, 0});
        }
    }
}

}  // namespace lordward::server
