/*
 * Shared helpers for line-ups, battles and rewards. A line-up is a Json array with one entry per
 * tower base, where 0 leaves the base empty. ReadTeam refuses bad input, while KeepTeam merges
 * without checking. Items are rolled and merged as vectors of Item, and RewardList and ItemsIn
 * turn them into Json and back.
 */
#include <algorithm>

#include "base_entity.pb.h"
#include "game_config_drop.pb.h"
#include "net/codes/arena.h"
#include "server/line_codec.h"
#include "server/table_rows.h"

namespace lordward::server {

// Heroes go out in the order of heroInfo, not of the team. The returned id is the one just pushed
// to the client.
std::string BeginBattle(Json& player, const Json& team, Reply& out) {
    Json heroes = Json::array();
    for (const Json& hero : player["heroInfo"]) {
        if (std::find(team.begin(), team.end(), hero["heroId"]) == team.end()) continue;
        heroes.push_back({{"heroId", hero["heroId"]}, {"battleProp", hero["battleProp"]}});
    }
    const Json powers = player["mainHeroInfo"].value("powerSkills", Json::array());
    const Json attacker = {
        {"gpId", player["gpId"]}, {"teamHeros", heroes}, {"mainHero", {{"powerSkills", powers}}}};
    const std::string battleId = RandomHex(8);
    out.Push(
        NetCall::ON_LOAD_PVP_BATTLE_INFO,
        {{"battleId", battleId}, {"injuryRatio", 1}, {"attack", {{"playerList", Json::array({attacker})}}}});
    return battleId;
}

// With a TowerHp of 1000, 900 health left gives 3 stars, 500 gives 2, 499 gives 1 and 0 gives
// none.
int StarsOfBattle(const Json& player, double lordHealth) {
    double whole = 0;
    for (const Json& entry : player["mainHeroInfo"]["battleProp"]) {
        if (entry["attr"] == BaseEntity::TowerHp) whole = entry["value"];
    }
    if (lordHealth <= 0) return 0;
    return lordHealth >= 0.9 * whole ? 3 : lordHealth >= 0.5 * whole ? 2 : 1;
}

Json ReadTeam(const Json& player, const Json& heroes) {
    constexpr std::size_t mostTowers = 20;
    if (!heroes.is_array() || heroes.size() > mostTowers) throw Refusal{BadRequest};
    for (const Json& hero : heroes) {
        if (hero == 0) continue;
        // Zeros were skipped above and may repeat, but a hero must belong to the player and stand
        // on one base.
        if (!FindHero(player, hero) || std::count(heroes.begin(), heroes.end(), hero) > 1)
            throw Refusal{BadRequest};
    }
    return heroes;
}

// A kept [1, 2, 3, 4] and a team [3, 5] give [3, 5, 0, 4]: later bases keep their hero unless he
// has moved into the new team.
void KeepTeam(Json& kept, Json team) {
    for (std::size_t base = team.size(); base < kept.size(); ++base) {
        team.push_back(Holds(team, kept[base]) ? Json(0) : kept[base]);
    }
    kept = std::move(team);
}

Json FirstTeam() { return {70002, 0, 0, 0, 0, 0}; }

// The campaign's line-up. Some maps have more tower bases than others.
Json CampaignTeam(const Json& player) {
    // A copy, so the cut below leaves the longer storyTeam as it is.
    Json team = player["storyTeam"];
    while (team.size() > FirstTeam().size()) team.erase(team.size() - 1);
    return team;
}

Json ChosenTeam(const Json& player, const Json& team) {
    return team == FirstTeam() ? CampaignTeam(player) : team;
}

std::vector<Item> Drops(World& world, int dropId) {
    std::vector<Item> items;
    const auto row = Row<GameConfigDrop>(world, [&](const auto& drop) { return drop.id() == dropId; });
    for (const auto& drop : row.dropinfo()) {
        // Each entry is rolled on its own, so a drop can yield nothing or several items.
        if (world.IsLucky(drop.rate())) items.push_back({drop.type(), world.Draw(drop.min(), drop.max())});
    }
    return items;
}

void AddItem(std::vector<Item>& items, const Item& item) {
    const auto same =
        std::find_if(items.begin(), items.end(), [&](const Item& other) { return other.type == item.type; });
    // The cast to void gives both branches the type of push_back's result.
    same == items.end() ? items.push_back(item) : void(same->num += item.num);
}

void AddItems(std::vector<Item>& items, const std::vector<Item>& more) {
    for (const Item& item : more) AddItem(items, item);
}

bool Holds(const Json& list, const Json& entry) {
    return std::find(list.begin(), list.end(), entry) != list.end();
}

Json RewardList(const std::vector<Item>& items) {
    Json list = Json::array();
    for (const Item& item : items) list.push_back({{"type", item.type}, {"num", item.num}});
    return list;
}

std::vector<Item> ItemsIn(const Json& rewards, std::int64_t times) {
    std::vector<Item> items;
    // A num of 5 with times 3 gives 15. Equal types stay separate here.
    for (const Json& reward : rewards) items.push_back({reward["type"], NumberOf(reward, "num") * times});
    return items;
}

}  // namespace lordward::server
