/*
 * Opens packages and boxes and makes heraldries. UsePackage and OpenBox first find out what comes
 * out, then let TakeOpened check the level and take the opened items, and only then give the
 * contents. A package has fixed contents from the map here, while for a box the player names the
 * reward he wants. ComposeHeraldry takes a price instead, which can be paid in two ways.
 */
#include <map>
#include <vector>

#include "game_config_box_exchange.pb.h"
#include "game_config_heraldry.pb.h"
#include "game_config_item.pb.h"
#include "net/codes/heroes.h"
#include "net/codes/player.h"
#include "server/requests/requests.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// The contents of packages.
const std::map<std::int64_t, std::vector<Item>> packages = {
    {60001, {{Stamina, 30}}},
    {60002, {{Stamina, 120}}},
    {60021, {{Coins, 3000}, {11001, 3}}},
    {60022, {{12001, 6}, {12002, 2}}},
    {60023, {{35105, 6}, {35205, 6}, {35305, 6}, {35405, 6}}},
};

// Takes the packages or boxes that the player opens; refuses them if his level is too low.
std::int64_t TakeOpened(Session& session, std::int64_t type, const Json& in, Reply& out) {
    const auto num = Number(in, "num", 1, 1 << 20);
    const auto row = Row<GameConfigItem>(session.world, [&](const auto& item) { return item.id() == type; });
    // The level is checked before anything is taken, so this refusal costs the player nothing.
    if (PlayerLevel(session) < row.uselevel()) throw Refusal{BadRequest};
    out.Take(session.Player(), {{type, num}});
    return num;
}

void UsePackage(Session& session, const Json& in, Reply& out) {
    const auto type = Number(in, "type", 1, 1 << 30);
    const auto content = packages.find(type);
    if (content == packages.end()) throw Refusal{BadRequest};
    // A copy, since it is multiplied below and the map is shared by all requests: three of 60021
    // give 9000 Coins and 9 of 11001.
    std::vector<Item> items = content->second;
    const auto num = TakeOpened(session, type, in, out);
    for (Item& item : items) item.num *= num;
    out.Give(session.Player(), items);
}

void OpenBox(Session& session, const Json& in, Reply& out) {
    const auto type = Number(in, "type", 1, 1 << 30), reward = Number(in, "rewardId", 1, 1 << 30);
    // The row must match both the box and the reward, so a reward of another box is not accepted.
    const auto row = Row<GameConfigBoxExchange>(session.world, [&](const auto& exchange) {
        return exchange.boxid() == type && exchange.rewardid() == reward;
    });
    const auto num = TakeOpened(session, type, in, out);
    out.Give(session.Player(), {{reward, num * row.rewardnum()}});
}

// Makes a heraldry of fragments, or of lower heraldries.
void ComposeHeraldry(Session& session, const Json& in, Reply& out) {
    enum { OfFragments = 1, OfHeraldries = 2 };
    const auto id = Number(in, "heraldryId", 1, 1 << 30);
    const auto num = Number(in, "num", 1, 1 << 20);
    const auto row = Row<GameConfigHeraldry>(
        session.world, [&](const auto& heraldry) { return heraldry.heraldryid() == id; });
    const bool isOfFragments =
        !in.contains("combineType") || Number(in, "combineType", OfFragments, OfHeraldries) == OfFragments;
    const auto price = Price(isOfFragments ? row.costinfo() : row.synthesiscostinfo(), num);
    // A heraldry with no price for the chosen way cannot be made that way; without this check it
    // would be free.
    if (price.empty()) throw Refusal{BadRequest};
    out.Take(session.Player(), price);
    const bool isPutIn = in.value("disPlay", 0) == 1;  // it goes straight into its slot: no popup
    out.Give(session.Player(), {{id, num}}, !isPutIn);
}

}  // namespace

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_KNAPSACK_GET, "type num") = UsePackage;
    on(NetProtocol::ON_KNAPSACK_BOX, "type num rewardId") = OpenBox;
    // A question mark marks a field that may be left out: without combineType the price is in
    // fragments, and without disPlay the popup is shown.
    on(NetProtocol::ON_HERO_COMPOSE_HERALDRY, "heraldryId num combineType? disPlay?") = ComposeHeraldry;
});

}  // namespace lordward::server
