/*
 * Runs a contest in which players call heroes for a limited time, fight with them and are ranked
 * by the points of the day and of the season. Call gives a hero time, Start lets only such heroes
 * fight and stores the battle, and End closes it, uses up the time and adds the score. Rankings
 * are worked out from the saved players whenever they are needed. When the day changes,
 * EndHeroTrialDay pays the places and then clears the scores; the day and season saved with each
 * player tell whose scores have ended.
 */
#include <algorithm>

#include "game_config_hero_trial_wave.pb.h"
#include "net/codes/campaign.h"
#include "server/requests/campaign/campaign.h"
#include "server/requests/social/ranking.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// The kinds of ranking under which PayPlace pays: the first for the day's place, the second for
// the season's.
constexpr int groupRank = 16, seasonRank = 17;
constexpr std::int64_t seasonDays = 14;

// Gives a reference into the saved player even from a const session, so writing through it changes
// the player.
Json& Trial(const Session& session) { return session.Player()["heroTrial"]; }

// The number of the day, counted from noon to noon, since summer time moves midnight by an hour.
std::int64_t Today(const World& world) { return (world.NextDay() + day / 2) / day; }
// Whole division groups the days by fourteen: days 28 to 41 are all season 2, and day 42 begins
// season 3.
std::int64_t Season(const World& world) { return Today(world) / seasonDays; }

// The number of today's map.
std::int64_t MapToday(const World& world) {
    const int count = Rows<GameConfigHeroTrialWave>(world).root_size();
    // Maps count from 1 and take turns: with 5 rows, day 12 gives 12 % 5 + 1 = 3. An empty table
    // gives 1, which also avoids dividing by zero.
    return count < 1 ? 1 : Today(world) % count + 1;
}

// All players, ranked by their score of the player's day or season.
Json Ranking(const Session& session, const char* score, const char* period, int perLevel) {
    return RankPeople(
        session, [&](const Person& person) { return person.level * perLevel; },
        [&](const Session& player) {
            const Json& trial = Trial(player);
            // Compares with the period saved for the asking player, not with today's. An ended day
            // can therefore still be ranked as it stood, while players saved under another period
            // count as 0.
            return trial[period] == Trial(session)[period] ? trial[score].get<std::int64_t>() : 0;
        });
}
Json GroupRanking(const Session& session) { return Ranking(session, "groupScore", "day", 14); }
// The season's ranking. Made-up players gain some points each day.
Json SeasonRanking(const Session& session) {
    // Uses the saved day, so that an ended season is ranked by its own length. Day 30 is the third
    // of its season (30 % 14 + 1), which gives made-up players 30 points for each level.
    const std::int64_t days = NumberOf(Trial(session), "day") % seasonDays + 1;
    return Ranking(session, "seasonScore", "season", 10 * static_cast<int>(days));
}

// Works on its own copy of the ranking and repeats each value under the key that the rank reply
// uses.
Json Scores(Json ranking) {
    for (Json& row : ranking) row["score"] = row["value"];
    return ranking;
}

// The player's place; 0 without a score.
std::int64_t OwnPlace(const Session& session, const Json& ranking, const char* score) {
    return Trial(session)[score] > 0 ? PlaceOf(session.Player(), ranking) : 0;
}

// The part that two replies share: SendRanks adds the full lists to it, and End adds the place
// held before the fight.
Json Places(const Session& session) {
    const Json& trial = Trial(session);
    return {{"myGroupRank", OwnPlace(session, GroupRanking(session), "groupScore")},
            {"mySeasonRank", OwnPlace(session, SeasonRanking(session), "seasonScore")},
            {"mySeasonScore", trial["seasonScore"]},
            {"myGroupScore", trial["groupScore"]},
            {"groupDeltaScore", trial["groupDeltaScore"]},
            {"mapId", MapToday(session.world)}};
}

void SendRanks(Session& session, const Json&, Reply& out) {
    Json data = Places(session);
    data["groupRankInfo"] = Scores(GroupRanking(session));
    data["seasonRankInfo"] = Scores(SeasonRanking(session));
    out.Push(NetCall::HERO_TRIAL_LOAD_RANK_INFO, data);
}

// How long a called hero may fight. The setting holds the levels for one step, the seconds for
// each step and the seconds to begin with. With 10, 60 and 600, a hero of level 25, star level 3
// and grade 2 gets 600 + 60 * (3 + 2 + 2) = 1020 seconds.
std::int64_t SecondsOf(const World& world, const Json& hero) {
    const Json params = Setting(world, "trialHeroActiveParams");
    if (params.size() < 3) return 0;
    const auto perLevel = params[0].get<std::int64_t>();
    const std::int64_t levels = perLevel == 0 ? 0 : hero["level"].get<std::int64_t>() / perLevel;
    return params[2].get<std::int64_t>() +
           params[1].get<std::int64_t>() *
               (hero["starLevel"].get<std::int64_t>() + hero["grade"].get<std::int64_t>() + levels);
}

void Call(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Json* hero = FindHero(player, in.at("heroId"));
    if (!hero) throw Refusal{BadRequest};
    const std::string id = std::to_string((*hero)["heroId"].get<int>());
    // A hero who was not called before has no entry yet and starts with no calls and no time.
    const Json called = player["trialHeroInfo"].value(id, Json{{"count", 0}, {"restTime", 0}});
    // Time can't be piled up: a hero must have none left before he is called again.
    if (called["restTime"] > 0) throw Refusal{BadRequest};
    const std::size_t count = called["count"];
    // The price depends on the calls already made today, 0 for the first and 1 for the second;
    // EndHeroTrialDay sets the count back.
    out.Take(player, {{TrialTokens, NextPrice(session.world, "trialHeroActiveCost", count)}});
    player["trialHeroInfo"][id] = {{"count", count + 1}, {"restTime", SecondsOf(session.world, *hero)}};
    out.Push(NetCall::HERO_TRIAL_UPDATE_HERO_INFO, {{id, player["trialHeroInfo"][id]}});
}

void Start(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Json team = ReadTeam(session.Player(), in.at("teamInfo"));
    for (const Json& hero : team) {
        const auto called = player["trialHeroInfo"].find(std::to_string(hero.get<int>()));
        const bool mayFight = called != player["trialHeroInfo"].end() && (*called)["restTime"] > 0;
        // A 0 is an empty base and needs no call. The whole team is checked before the battle
        // begins, so a refused team leaves an earlier battle as it was.
        if (hero != 0 && !mayFight) throw Refusal{BadRequest};
    }
    // The team is stored with the battle, so End takes the time from those who started and not
    // from a list sent with the result.
    player["heroTrialBattle"] = {{"battleId", BeginBattle(player, team, out)}, {"team", team}};
}

// Ends a fight. Heroes who took part have used up their time.
void End(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    // A copy, because the stored battle is cleared below while its team is still needed.
    const Json battle = player["heroTrialBattle"];
    if (battle.is_null() || battle["battleId"] != in.at("battleId") || !in.at("score").is_number()) {
        throw Refusal{BadRequest};
    }
    // Cleared before the score is added: a second result with the same id finds no battle and is
    // refused.
    player["heroTrialBattle"] = nullptr;
    Json used = Json::object();
    for (const Json& hero : battle["team"]) {
        const std::string id = std::to_string(hero.get<int>());
        if (hero == 0) continue;
        player["trialHeroInfo"][id]["restTime"] = 0;
        used[id] = player["trialHeroInfo"][id];
    }
    // Keeps the score between 0 and 1000000 and drops fractions: -5 becomes 0 and 12.9 becomes 12.
    // The limits come before the cast, since a double too large for the integer has no defined
    // result.
    const auto score = static_cast<std::int64_t>(std::clamp(in["score"].get<double>(), 0.0, 1e6));
    // Must be read before the score is added, or the reply would show the new place as the old
    // one.
    const std::int64_t before = OwnPlace(session, GroupRanking(session), "groupScore");
    Json& trial = Trial(session);
    trial.update({{"groupScore", trial["groupScore"].get<std::int64_t>() + score},
                  {"seasonScore", trial["seasonScore"].get<std::int64_t>() + score},
                  {"groupDeltaScore", score}});
    Json data = Places(session);
    data["oldGroupRank"] = before;
    out.Push(NetCall::HERO_TRIAL_UPDATE_HERO_INFO, used);
    out.Push(NetCall::HERO_TRIAL_UPDATE_RANK_INFO, data);
}

// Settles all players whose saved day is not today, not just the one whose day is ending. Those
// settled carry today's number, so the next call passes them over and pays nobody twice.
void PayEnded(World& world) {
    const std::int64_t today = Today(world), season = Season(world);
    std::vector<Session> players =
        PlayersWho(world, [&](const Json& player) { return player["heroTrial"]["day"] != today; });
    // Everybody is paid before any score is cleared. Rankings read the scores of all players, so
    // clearing them in this loop would move later players up.
    for (Session& player : players) {
        PayPlace(player, groupRank, OwnPlace(player, GroupRanking(player), "groupScore"));
        // The season's place is paid only if the season has changed too; on other days its score
        // goes on growing.
        if (Trial(player)["season"] == season) continue;
        PayPlace(player, seasonRank, OwnPlace(player, SeasonRanking(player), "seasonScore"));
    }
    for (const Session& player : players) {
        Json& trial = Trial(player);
        trial.update({{"groupScore", 0}, {"groupDeltaScore", 0}, {"day", today}});
        if (trial["season"] != season) trial.update({{"seasonScore", 0}, {"season", season}});
    }
}

}  // namespace

Json EndHeroTrialDay(Session& session) {
    PayEnded(session.world);
    Json& heroes = session.Player()["trialHeroInfo"];
    // Only the prices of this player's calls start over; time that a hero has left stays.
    for (Json& hero : heroes) hero["count"] = 0;
    return {{"trialHeroInfo", heroes}};
}

// A new player begins with the current day and season, so PayEnded does not take him for one whose
// day has ended.
const AtFirst atFirst([](const World& world) -> Json {
    return {
        {"trialHeroInfo", Json::object()},
        {"heroTrial",
         {{"groupScore", 0},
          {"seasonScore", 0},
          {"groupDeltaScore", 0},
          {"day", Today(world)},
          {"season", Season(world)}}},
        {"heroTrialBattle", nullptr},
    };
});

const Requests requests([](RequestTable& on) {
    on(NetProtocol::HERO_TRIAL_LOAD_RANK) = SendRanks;
    on(NetProtocol::HERO_TRIAL_ACTIVATION_HERO, "heroId") = Call;
    on(NetProtocol::HERO_TRIAL_ON_BATTLE, "teamInfo:list", WndType::HeroTrial) = Start;
    on(NetProtocol::HERO_TRIAL_SUBMIT_BATTLE_RESULT, "score:number battleId:text") = End;
});

}  // namespace lordward::server
