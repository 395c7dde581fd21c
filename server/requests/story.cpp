/*
 * Handles the story battles, which the client fights and the server only opens and closes. Start()
 * takes the stamina, notes the battle in `storyBattle` and sends its id with the chosen heroes.
 * End() wants that id back, turns the lord's remaining health into stars, gives the reward and
 * keeps the best result in `chapterInfo`. A player has one open battle at a time.
 */
#include <algorithm>

#include "server/line_codec.h"
#include "server/requests/requests.h"

namespace lordward::server {
namespace {

constexpr int kStamina = 10010;
constexpr int kExperience = 10004;
constexpr int kCoins = 10001;
constexpr int kStaminaPrice = 6;  // of every wave in the client's table
constexpr int kMostTowers = 20;
constexpr int kLordHealth = 1000;  // as NewPlayer() gives it

/// The heroes on the tower bases, 0 for none.
void SendTeam(Session& session, const Json&, Reply& out) { out.Push(50601, session.Player()["storyTeam"]); }

// Checks the whole list before storing it, so a refused request leaves the old team. Whether the
// player has these heroes only matters in Start().
void SaveTeam(Session& session, const Json& in, Reply&) {
    const Json& team = in.at("team");
    if (!team.is_array() || team.size() > kMostTowers) throw Refusal{kBadRequest};
    for (const Json& hero : team) {
        if (!hero.is_number_integer()) throw Refusal{kBadRequest};
    }
    session.Player()["storyTeam"] = team;
}

void Start(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    // Paid at the start whatever the outcome; End() gives nothing back.
    out.Take(player, {{kStamina, kStaminaPrice}});
    Json heroes = Json::array();
    for (const Json& hero : player["heroInfo"]) {
        const Json& team = player["storyTeam"];
        // The 0 of an empty base and ids of heroes he hasn't got match nothing here, and a hero
        // named twice still joins once.
        if (std::find(team.begin(), team.end(), hero["heroId"]) == team.end()) continue;
        heroes.push_back({{"heroId", hero["heroId"]}, {"battleProp", hero["battleProp"]}});
    }
    const std::string battleId = RandomHex(8);
    // Replaces a battle that was never ended, whose id End() then refuses.
    player["storyBattle"] = {{"battleId", battleId},
                             {"id", Number(in, "id", 1, 1 << 10)},
                             {"parentId", Number(in, "parentId", 1, 1 << 30)}};
    const Json attacker = {
        {"gpId", player["gpId"]}, {"teamHeros", heroes}, {"mainHero", {{"powerSkills", Json::array()}}}};
    out.Push(
        50800,
        {{"battleId", battleId}, {"injuryRatio", 1}, {"attack", {{"playerList", Json::array({attacker})}}}});
}

int Stars(double lordHealth) {
    if (lordHealth <= 0) return 0;
    // Of 1000 health, 900 or more gives three stars, 500 up to 900 two, and anything less above 0
    // one.
    return lordHealth >= 0.9 * kLordHealth ? 3 : lordHealth >= 0.5 * kLordHealth ? 2 : 1;
}

/// The chapter's record with the best result of a wave.
Json& Record(Json& player, const Json& battle, int star) {
    Json& chapters = player["chapterInfo"];
    auto chapter = std::find_if(chapters.begin(), chapters.end(),
                                [&](const Json& known) { return known["chapterId"] == battle["parentId"]; });
    if (chapter == chapters.end()) {
        chapters.push_back(
            {{"chapterId", battle["parentId"]}, {"waves", Json::array()}, {"recvInfo", Json::array()}});
        // Adding to the array can move its entries, so the iterator is taken anew.
        chapter = chapters.end() - 1;
    }
    Json& waves = (*chapter)["waves"];
    auto wave = std::find_if(waves.begin(), waves.end(),
                             [&](const Json& known) { return known["id"] == battle["id"]; });
    if (wave == waves.end()) {
        waves.push_back({{"id", battle["id"]}, {"star", star}});
    } else {
        (*wave)["star"] = std::max(star, (*wave)["star"].get<int>());
    }
    return *chapter;
}

void End(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    // A copy, because the stored battle is cleared below while its ids are still needed.
    const Json battle = player["storyBattle"];
    if (battle.is_null() || battle["battleId"] != in.at("battleId") || !in.at("remainHp").is_number()) {
        throw Refusal{kBadRequest};
    }
    // Cleared before the reward is given, so the same id can't be rewarded twice.
    player["storyBattle"] = nullptr;
    const int star = Stars(in["remainHp"]);
    Json rewards = Json::array();
    // A lost battle gives no reward and leaves no record, but the client still gets its result
    // with 0 stars.
    if (star > 0) {
        const std::vector<Item> won = {{kCoins, 300}, {kExperience, 30}};
        out.Give(player, won, false);
        for (const Item& item : won) rewards.push_back({{"type", item.type}, {"num", item.num}});
        out.Push(50600, Record(player, battle, star));
    }
    out.Push(50602, {{"battleId", battle["battleId"]}, {"star", star}, {"rewardInfo", rewards}});
}

}  // namespace

void AddStoryRequests(RequestTable& on) {
    on[20801] = Start;
    on[20803] = End;
    on[20804] = SaveTeam;
    on[20805] = SendTeam;
}

}  // namespace lordward::server
