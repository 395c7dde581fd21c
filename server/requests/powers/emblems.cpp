/*
 * Trades emblems for others: Compose makes them from a number of one kind, and Change turns them
 * into a kind that the row allows, for an extra price.
 */
#include <algorithm>

#include "game_config_emblem.pb.h"
#include "net/codes/powers.h"
#include "server/requests/requests.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

EmblemEntity Emblem(const Session& session, const Json& in, const char* key) {
    const auto id = Number(in, key, 1, 1 << 30);
    return Row<GameConfigEmblem>(session.world, [&](const auto& row) { return row.id() == id; });
}

void Compose(Session& session, const Json& in, Reply& out) {
    const EmblemEntity row = Emblem(session, in, "emblemId");
    const auto count = Number(in, "count", 1, 1 << 20);
    // Such a row leads to no other emblem, or would give one for nothing.
    if (row.rewardtype() == 0 || row.costnum() < 1) throw Refusal{BadRequest};
    // With a costnum of 3, a count of 4 takes 12 emblems and gives 4.
    out.Take(session.Player(), {{row.id(), row.costnum() * count}});
    out.Give(session.Player(), {{row.rewardtype(), count}}, false);
}

void Change(Session& session, const Json& in, Reply& out) {
    const EmblemEntity row = Emblem(session, in, "costId"), target = Emblem(session, in, "targetId");
    const auto count = Number(in, "count", 1, 1 << 20);
    const auto& targets = row.transtarget();
    if (std::find(targets.begin(), targets.end(), target.id()) == targets.end()) throw Refusal{BadRequest};
    std::vector<Item> price = Price(row.transcost());
    // The extra price is per emblem, so it grows with the count. The emblems themselves join the
    // same list, so that everything is taken in one step.
    for (Item& cost : price) cost.num *= count;
    price.push_back({row.id(), count});
    out.Take(session.Player(), price);
    out.Give(session.Player(), {{target.id(), count}}, false);
}

}  // namespace

const Requests requests([](RequestTable& on) {
    on(NetProtocol::EMBLEM_COMPOUND, "emblemId count") = Compose;
    on(NetProtocol::EMBLEM_CHANGE, "costId targetId count") = Change;
});

}  // namespace lordward::server
