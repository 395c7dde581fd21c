/*
 * Makes boxes, opens them over time and hands out what is in them. Mix takes the price and draws
 * the kinds of the new boxes; Open uses up one box and stores when it will be ready; SpeedUp
 * brings that time nearer for diamonds; Claim draws the prizes once the time has come. The last
 * three share pandoraTime and pandoraId, where a time of 0 means that no box is being opened.
 */
#include <algorithm>

#include "game_config_item.pb.h"
#include "net/codes/shop.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

struct Box {
    int item;
    std::int64_t seconds;
    std::vector<std::pair<Item, int>> prizes;  // with their weights; a box holds two of them
};

// Mix picks a kind by its place here, so the order from the smallest to the greatest has to stay.
const Box allBoxes[] = {
    {16001, hour, {{{10001, 20000}, 40}, {{10003, 800}, 30}, {{11001, 5}, 20}, {{10012, 1}, 10}}},
    {16002, 4 * hour, {{{10001, 80000}, 30}, {{11002, 8}, 30}, {{10012, 3}, 25}, {{10000, 80}, 15}}},
    {16003, 8 * hour, {{{10012, 8}, 30}, {{11003, 8}, 30}, {{60002, 3}, 25}, {{10000, 300}, 15}}},
};

const Box& BoxOf(std::int64_t item) {
    const auto box = std::ranges::find(allBoxes, item, &Box::item);
    if (box == std::end(allBoxes)) throw Refusal{BadRequest};
    return *box;
}

// Makes boxes. Great ones are never of the smallest kind.
void Mix(Session& session, const Json& in, Reply& out) {
    const auto count = Number(in, "count", 1, 99);
    const bool isGreat = Number(in, "type", 0, 1) == 1;
    out.Take(session.Player(),
             Price(session.world, isGreat ? "pandoraSeniorCost" : "pandoraBoxComposeCost", count));
    std::vector<Item> boxes;
    for (std::int64_t i = 0; i < count; ++i) {
        // A great box starts at the second kind and becomes the third on a draw of 35 or less. Any
        // other starts at the first and becomes the second on 20 or less.
        const int better = session.world.Draw(1, 100) <= (isGreat ? 35 : 20) ? 1 : 0;
        AddItem(boxes, {allBoxes[better + (isGreat ? 1 : 0)].item, 1});
    }
    out.Give(session.Player(), boxes);
}

void Open(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Box& box = BoxOf(Number(in, "boxId", 1, 1 << 30));
    // A box that is ready but not yet claimed blocks the next one too.
    if (player["pandoraTime"] > 0) throw Refusal{BadRequest};
    out.Take(player, {{box.item, 1}});
    out.Change(player, {{"pandoraTime", session.world.Now() + box.seconds}, {"pandoraId", box.item}});
}

void SpeedUp(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto steps = Number(in, "count", 1, 10000);
    const Json step = Setting(session.world, "pandoraBoxFastTimeInfo");
    const auto end = player["pandoraTime"].get<std::int64_t>();
    if (end <= session.world.Now()) throw Refusal{BadRequest};
    out.Take(player, {{Diamonds, step.at(1).get<std::int64_t>() * steps}});
    // Not earlier than now: with 900 seconds left, two steps of 600 would end now rather than 300
    // seconds ago. Claim accepts a time equal to now.
    const auto sooner = std::max(end - step.at(0).get<std::int64_t>() * steps, session.world.Now());
    out.Change(player, {{"pandoraTime", sooner}, {"pandoraId", player["pandoraId"]}});
}

void Claim(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    if (player["pandoraTime"] == 0 || player["pandoraTime"] > session.world.Now()) throw Refusal{BadRequest};
    const Box& box = BoxOf(player["pandoraId"]);
    std::vector<Item> prizes;
    int sum = 0;
    for (const auto& [item, weight] : box.prizes) sum += weight;
    for (int i = 0; i < 2; ++i) {
        std::int64_t point = session.world.Draw(1, sum);
        for (const auto& [item, weight] : box.prizes) {
            // The point runs down through the weights: 75 in the first box loses 40 and 30, and
            // the 5 left falls within the third weight, 20. After a hit it is 0 or less, so no
            // later prize matches.
            if (point > 0 && point <= weight) AddItem(prizes, item);
            point -= weight;
        }
    }
    out.Give(player, prizes);
    out.Change(player, {{"pandoraTime", 0}, {"pandoraId", 0}});
}

}  // namespace

const AtFirst atFirst{{"pandoraTime", 0}, {"pandoraId", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_PANDORA_FRAGMENT_MIX, "count type", WndType::Pandora) = Mix;
    on(NetProtocol::ON_PANDORA_FRAGMENT_OPEN, "boxId") = Open;
    on(NetProtocol::ON_PANDORA_FRAGMENT_SPEED_UP, "count") = SpeedUp;
    on(NetProtocol::ON_PANDORA_FRAGMENT_GET_REWARD) = Claim;
});

}  // namespace lordward::server
