/*
 * Builds rankings of made-up and real players together, finds places and pages in them, and pays
 * rewards for places by mail. RankPeople makes the sorted rows with a "rank" in each, which
 * PlaceOf and PageOf then read. PayPlace looks up the reward for a place in the table and writes a
 * letter titled by TitleOfPlace; PayNights calls it for several nights at once. Place 0 stands for
 * somebody who isn't ranked.
 */
#include "server/requests/social/ranking.h"

#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "game_config_rank_reward.pb.h"
#include "server/profile.h"
#include "server/table_rows.h"
#include "server/week.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr int finals = 20;
// The functions to which rankings belong. Rankings that aren't here are those of festivals.
const std::map<int, int> functions = {
    {3, WndType::KingdomWar}, {4, WndType::LostCloister}, {10, WndType::WorldBoss},
    {11, WndType::WorldBoss}, {14, WndType::TeamArena},   {16, WndType::HeroTrial},
    {17, WndType::HeroTrial}, {18, WndType::ScoreArena},  {finals, WndType::PeakGame}};
// Texts that name the rankings of functions with more than one.
const std::map<int, std::string> boards = {{10, "world_boss_reward_rank_page_0"},
                                           {11, "world_boss_reward_rank_page_1"},
                                           {16, "group_rank"},
                                           {17, "season_rank"}};

// Type 3 gives just the text of its function, type 10 adds ",
// [mail:world_boss_reward_rank_page_0]" to tell it from type 11, and a type that isn't listed,
// such as 25, gives "[mail:act_tab_25]".
std::string NameOf(int rankType) {
    const auto function = functions.find(rankType);
    if (function == functions.end()) return "[mail:act_tab_" + std::to_string(rankType) + "]";
    const std::string name = "[mail:function_name_" + std::to_string(function->second) + "]";
    const auto board = boards.find(rankType);
    return board == boards.end() ? name : name + ", [mail:" + board->second + "]";
}

}  // namespace

std::string TitleOfPlace(int rankType, std::int64_t place) {
    constexpr std::int64_t groupSize = 32;  // the masters' first place comes after the kings' last
    // Place 32 of the finals stays 32, and 33 becomes 1.
    if (rankType == finals && place > groupSize) place -= groupSize;
    return NameOf(rankType) + ": [mail:rank_lab] " + std::to_string(place);
}

Json RankPeople(const Session& session, const std::function<std::int64_t(const Person&)>& scoreOf,
                const std::function<std::int64_t(const Session&)>& scoreOfPlayer,
                const std::vector<Person>& people) {
    std::vector<Json> rows;
    for (const Person& person : people) {
        Json row = DescribeOther(session, person);
        row["value"] = scoreOf(Grown(session, person));
        rows.push_back(row);
    }
    // Players with the same score always stand in the same order, no matter who asks for the ranking.
    std::vector<std::string> players = OtherPlayers(session);
    // The asking player isn't among the others, so he is put where his id belongs. The search
    // relies on their being sorted by id; appending him instead would make the order of equal
    // scores depend on who asks.
    players.insert(std::ranges::lower_bound(players, session.gpId), session.gpId);
    for (const std::string& gpId : players) {
        const bool isOwn = gpId == session.gpId;
        const std::int64_t score = scoreOfPlayer(isOwn ? session : OtherPlayer(session, gpId));
        // A real player without a score gets no row, so PlaceOf gives 0 for him. Made-up ones are
        // listed whatever their score.
        if (score == 0) continue;
        rows.push_back(isOwn ? DescribePlayer(session) : DescribeOther(session, gpId));
        rows.back()["value"] = score;
    }
    // Highest first. Equal scores keep the order from above, made-up players before real ones, and
    // still get places of their own: 50, 70, 50 become places 2, 1 and 3.
    std::stable_sort(rows.begin(), rows.end(),
                     [](const Json& a, const Json& b) { return a["value"] > b["value"]; });
    for (std::size_t place = 0; place < rows.size(); ++place) rows[place]["rank"] = place + 1;
    return rows;
}

std::vector<Session> PlayersWho(World& world, const std::function<bool(const Json& player)>& tookPart) {
    std::vector<Session> players;
    for (const auto& [gpId, player] : world.players) {
        if (tookPart(player)) players.push_back({world, gpId, ""});
    }
    return players;
}

std::int64_t PlaceOf(const Json& player, const Json& ranking) {
    const Json* own = FindBy(ranking, "gpId", player["gpId"]);
    return own ? NumberOf(*own, "rank") : 0;
}

Json PageOf(const Json& ranking, std::int64_t page, std::int64_t size) {
    Json rows = Json::array();
    for (const Json& row : ranking) {
        const std::int64_t place = row["rank"];
        // Page 2 of size 50 holds places 51 to 100. A page beyond the end, or page 0, is empty.
        if (place > (page - 1) * size && place <= page * size) rows.push_back(row);
    }
    return rows;
}

void PayPlace(Session& session, int rankType, std::int64_t place, std::int64_t times) {
    const auto bands = Rows<GameConfigRankReward>(session.world);
    for (const auto& band : bands.root()) {
        // Both ends of a band belong to it. The first band that fits ends the search, so there is
        // at most one letter, and none if no band fits.
        if (band.type() != rankType || place < band.rankstart() || place > band.rankend()) continue;
        const std::string title = TitleOfPlace(rankType, place);
        return Write(session, "ranking", Price(band.rewardinfo(), times),
                     times == 1 ? title : title + " (×" + std::to_string(times) + ")");
    }
}

void PayNights(Session& session, int rankType, std::int64_t place, std::int64_t paidUntil) {
    constexpr std::int64_t most = 7;
    // Counts from the stored reset time, so this has to run before that time is moved on to the
    // new day.
    const std::int64_t since = std::max(session.Player()["nextResetTime"].get<std::int64_t>(), paidUntil);
    // After ten nights away, seven are paid, in one letter with seven times the reward. If no
    // night has passed, no letter is written.
    const std::int64_t nights = std::min(NightsPassed(session.world, since), most);
    if (nights > 0) PayPlace(session, rankType, place, nights);
}

}  // namespace lordward::server
