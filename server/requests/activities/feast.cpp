// The growth feast, and wishes that come true when the player has reached a battle power.
#include <algorithm>
#include <string>

#include "game_config_desire.pb.h"
#include "game_config_feat_level.pb.h"
#include "game_config_growth_feast.pb.h"
#include "net/codes/activities.h"
#include "net/codes/player.h"
#include "server/requests/requests.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// The table's rows are used by index: the row at the present level holds the price of the next
// one. At level 0 the first row is paid and the level becomes 1; when the level equals the number
// of rows there is nothing left to buy.
void RiseFeastLevel(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    const int level = player["featLevel"];
    const auto& costs = Rows<GameConfigFeatLevel>(session.world).root();
    if (level >= costs.size()) throw Refusal{BadRequest};
    out.Take(player, {{FeastTickets, costs[level].costfeatnum()}});
    out.Change(player, {{"featLevel", level + 1}});
}

void TakeFeastReward(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto level = Number(in, "level", 1, 1000), target = Number(in, "target", 0, 1 << 30);
    // Level and target must name a row together, so the client can't combine the level of one
    // reward with the target of another.
    const auto row = Row<GameConfigGrowthFeast>(
        session.world, [&](const auto& all) { return all.level() == level && all.target() == target; });
    // Both conditions must hold. A target of 0 asks for no recharge, so such a reward needs only
    // the feast's level.
    if (player["featLevel"] < level || player["moneyTotal"] < target) throw Refusal{BadRequest};
    // Claimed rewards are kept as text, such as "5-0" for level 5 and target 0.
    const std::string name = std::to_string(level) + "-" + std::to_string(target);
    Json& taken = player["growthFeastRecvInfo"];
    if (std::ranges::any_of(taken, [&](const Json& one) { return one.get<std::string>() == name; })) {
        throw Refusal{AlreadyReceived};
    }
    taken.push_back(name);
    // Only the new name goes to the client, while the server's record holds the whole list.
    out.Push(NetCall::ON_PLAYER_ADD, {{"growthFeastRecvInfo", {name}}});
    out.Give(player, Price(row.rewardinfo()));
}

// The player's present wish. After a wish's reward the next one follows; only the last wish stays, as
// claimed.
DesireEntity WishOf(const Session& session) {
    const Json& wish = session.Player()["desireInfo"];
    if (wish["status"] == 1) throw Refusal{AlreadyReceived};
    // A new player's wish has the id 0, which stands for the first row, so it is read as 1.
    const int id = std::max(wish["id"].get<int>(), 1);
    return Row<GameConfigDesire>(session.world, [&](const auto& all) { return all.id() == id; });
}

void SaveWish(Session& session, const Json& in, Reply& out) {
    // This replaces an earlier choice, so the player may change his mind until he claims the
    // reward. It also stores the real id in place of a starting 0.
    const Json wish = {{"id", WishOf(session).id()}, {"item", Number(in, "item", 1, 3)}, {"status", 0}};
    out.Change(session.Player(), {{"desireInfo", wish}});
}

void TakeWish(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    const DesireEntity row = WishOf(session);
    const int chosen = player["desireInfo"]["item"];
    // Item 0 means that nothing has been chosen for this wish yet.
    if (chosen == 0 || player["battleSword"] < row.value()) throw Refusal{BadRequest};
    out.Give(player, Price(chosen == 1 ? row.reward1() : chosen == 2 ? row.reward2() : row.reward3()));
    // The wish is the last one if no row has the next id, so the ids in the table must follow each
    // other without gaps. Otherwise the next wish starts with item 0, and the player has to choose
    // again before he can claim it.
    const bool isLast =
        !FindRow<GameConfigDesire>(session.world, [&](const auto& all) { return all.id() == row.id() + 1; });
    out.Change(player, {{"desireInfo", isLast ? Json{{"id", row.id()}, {"item", chosen}, {"status", 1}}
                                              : Json{{"id", row.id() + 1}, {"item", 0}, {"status", 0}}}});
}

}  // namespace

const AtFirst atFirst{{"desireInfo", {{"id", 0}, {"item", 0}, {"status", 0}}},
                      {"featLevel", 0},
                      {"growthFeastRecvInfo", Json::array()}};

const Requests requests([](RequestTable& on) {
    // The text beside a code names the fields that its handler reads from the request.
    on(NetProtocol::FEAST_UP_LEVEL) = RiseFeastLevel;
    on(NetProtocol::FEAST_GET_REWARD, "level target") = TakeFeastReward;
    on(NetProtocol::ON_SAVE_DESIRE, "item") = SaveWish;
    on(NetProtocol::ON_GET_DESIRE) = TakeWish;
});

}  // namespace lordward::server
