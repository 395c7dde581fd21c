/*
 * Answers the requests that activate and raise a hero's atlas, and those that light or reset star
 * atlases. A hero's atlas pays rewards per level, while a star atlas costs items, of which the
 * star rating counts as invested. Light and Reset work that sum out anew from the lit positions
 * and compare it with the table to open or close other atlases. So the positions have to change
 * before the sum is taken.
 */
#include <algorithm>
#include <numeric>
#include <set>

#include "game_config_hero_atlas.pb.h"
#include "game_config_star_atlas.pb.h"
#include "game_config_star_position.pb.h"
#include "net/codes/powers.h"
#include "server/hero_growth.h"
#include "server/requests/powers/powers.h"
#include "server/requests/requests.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr std::int64_t resetSeconds = 60;  // the setting "resetStarAtlasCdTime"

// The atlas of heroes

void Reward(Session& session, std::int64_t heroId, int from, int to, Reply& out) {
    // Both ends count: a raise from level 2 to 5 comes here as 3 and 5, and gives the rewards of
    // levels 3, 4 and 5 in one go.
    std::vector<Item> rewards;
    for (int level = from; level <= to; ++level) {
        const auto row = Row<GameConfigHeroAtlas>(session.world, [&](const auto& next) {
            return next.heroid() == heroId && next.atlaslevel() == level;
        });
        for (const Item& item : Price(row.rewardinfo())) rewards.push_back(item);
    }
    out.Give(session.Player(), rewards, false);
}

void ActivateHero(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto heroId = Number(in, "heroId", 1, 1 << 30);
    // A second activation would pay the reward of level 0 again.
    if (!FindHero(player, heroId) || FindBy(player["heroAtlasInfo"], "heroId", heroId)) {
        throw Refusal{BadRequest};
    }
    Reward(session, heroId, 0, 0, out);
    const Json entry = {{"heroId", heroId}, {"level", 0}};
    player["heroAtlasInfo"].push_back(entry);
    out.Push(NetCall::ON_ADD_HERO_ATLAS, Json::array({entry}));
}

void RaiseHero(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto heroId = Number(in, "heroId", 1, 1 << 30);
    const int level = static_cast<int>(Number(in, "atlasLevel", 1, 1000));
    const Json* hero = FindHero(player, heroId);
    Json* entry = FindBy(player["heroAtlasInfo"], "heroId", heroId);
    // The null checks come first, as the rest reads through both pointers. The level may skip
    // some, but must lie above the present one and within the hero's stars.
    if (!hero || !entry || (*hero)["starLevel"] < level || (*entry)["level"] >= level)
        throw Refusal{BadRequest};
    // Starts above the old level, whose reward has been paid already, so the entry's level may be
    // written only afterwards.
    Reward(session, heroId, (*entry)["level"].get<int>() + 1, level, out);
    (*entry)["level"] = level;
    out.Push(NetCall::ON_UPDATE_HERO_ATLAS, Json::array({*entry}));
}

// The atlases of stars

using Positions = std::vector<StarPositionEntity>;

// Keeps the order of the table, which matters: Darken and OpenStarAtlases take the first row as
// the origin.
Positions PositionsOf(const World& world, std::int64_t atlasId) {
    Positions positions;
    const auto& rows = Rows<GameConfigStarPosition>(world);
    std::copy_if(rows.root().begin(), rows.root().end(), std::back_inserter(positions),
                 [&](const auto& row) { return row.staratlasid() == atlasId; });
    return positions;
}

// Goes through the positions and not through `lit`, so an id from elsewhere adds nothing, and one
// listed twice is priced once.
std::vector<Item> PriceOf(const Positions& positions, const Json& lit) {
    std::vector<Item> price;
    for (const StarPositionEntity& position : positions) {
        if (std::find(lit.begin(), lit.end(), position.starpositionid()) == lit.end()) continue;
        for (const Item& cost : Price(position.cost())) price.push_back(cost);
    }
    return price;
}

std::int64_t RatingIn(const std::vector<Item>& items) {
    // The sum starts as a 64-bit zero because std::accumulate keeps the type of its start value.
    return std::accumulate(
        items.begin(), items.end(), std::int64_t{0},
        [](std::int64_t sum, const Item& item) { return item.type == StarRating ? sum + item.num : sum; });
}

std::int64_t Invested(const World& world, const Json& atlases) {
    std::int64_t sum = 0;
    for (const Json& atlas : atlases) {
        sum += RatingIn(PriceOf(PositionsOf(world, atlas["starAtlasId"]), atlas["positions"]));
    }
    return sum;
}

// The positions to light. Light goes from the origin along the lines, so with `oneKey` all dark positions
// before the wanted one are lit, too; without it there may be none.
std::vector<int> Chain(const Positions& positions, const Json& lit, std::int64_t target, bool oneKey) {
    // Walks backwards by `front` until it meets a lit position or 0. With 1 lit and the fronts
    // leading from 4 to 3, 2 and 1, target 4 gives 4, 3, 2. It relies on the table's links not
    // forming a ring.
    std::vector<int> chain;
    for (std::int64_t id = target; id != 0;) {
        const auto row = std::find_if(positions.begin(), positions.end(),
                                      [&](const auto& position) { return position.starpositionid() == id; });
        if (row == positions.end()) throw Refusal{BadRequest};
        if (std::find(lit.begin(), lit.end(), id) != lit.end()) break;
        chain.push_back(static_cast<int>(id));
        id = row->front();
    }
    // An empty chain means that the target itself is lit already.
    if (chain.empty() || (chain.size() > 1 && !oneKey)) throw Refusal{BadRequest};
    return chain;
}

void Light(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto atlasId = Number(in, "starAtlasId", 1, 1 << 30);
    Json* atlas = FindBy(player["starAtlasInfo"], "starAtlasId", atlasId);
    if (!atlas) throw Refusal{BadRequest};
    const Positions positions = PositionsOf(session.world, atlasId);
    Json& lit = (*atlas)["positions"];
    // Held as a Json array so that PriceOf can take it in place of the lit positions, and prices
    // just the new ones.
    const Json chain =
        Chain(positions, lit, Number(in, "positionId", 1, 1 << 30), Number(in, "oneKey", 0, 1) == 1);
    // Paying comes before lighting, so that a refusal here leaves the positions dark.
    out.Take(player, PriceOf(positions, chain));
    lit.insert(lit.end(), chain.begin(), chain.end());
    out.Push(NetCall::ON_UPDATE_STAR_ATLAS, Json::array({*atlas}));
    out.Change(player, {{"starPositionCost", Invested(session.world, player["starAtlasInfo"])}});
    // This may add to the array that `atlas` and `lit` point into, and so move its elements;
    // neither may be used from here on.
    const Json opened = OpenStarAtlases(session.world, player);
    if (!opened.empty()) out.Push(NetCall::ON_ADD_STAR_ATLAS, opened);
}

// Darkens an atlas, and gives back what its lights have cost.
void Darken(const World& world, Json& player, Json& atlas, Reply& out) {
    const Positions positions = PositionsOf(world, atlas["starAtlasId"]);
    // The refund reads the lit positions, so it has to come before they are replaced.
    out.Give(player, PriceOf(positions, atlas["positions"]), false);
    atlas["positions"] = {positions.at(0).starpositionid()};
}

// Resets an atlas. If the player has then invested too little for another atlas, that one closes, too.
void Reset(Session& session, const Json& in, Reply& out) {
    const World& world = session.world;
    Json& player = session.Player();
    Json& atlases = player["starAtlasInfo"];
    Json* atlas = FindBy(atlases, "starAtlasId", Number(in, "starAtlasId", 1, 1 << 30));
    // With fewer than two positions just the origin is lit, and there is nothing to reset. The
    // waiting time belongs to the player, so resetting one atlas holds up the others, too.
    if (!atlas || (*atlas)["positions"].size() < 2 ||
        player.value("resetAtlasCdTime", std::int64_t{0}) > world.Now()) {
        throw Refusal{BadRequest};
    }
    Darken(world, player, *atlas, out);
    out.Push(NetCall::ON_UPDATE_STAR_ATLAS, Json::array({*atlas}));
    Json closed = Json::array();
    const auto& rows = Rows<GameConfigStarAtlas>(world);
    // Goes from the last row to the first and takes the sum anew each time: a closing atlas gives
    // back its own lights, which may leave too little for one earlier in the table. The entry is
    // looked up anew as well, since erasing moves those behind it.
    for (auto row = rows.root().rbegin(); row != rows.root().rend(); ++row) {
        Json* other = FindBy(atlases, "starAtlasId", row->id());
        if (!other || Invested(world, atlases) >= row->costinfo()) continue;
        Darken(world, player, *other, out);
        atlases.erase(std::find(atlases.begin(), atlases.end(), *other));
        closed.push_back(row->id());
    }
    out.Change(player, {{"starPositionCost", Invested(world, atlases)},
                        {"resetAtlasCdTime", world.Now() + resetSeconds}});
    if (!closed.empty()) out.Push(NetCall::ON_DELETE_STAR_ATLAS, closed);
}

}  // namespace

Json OpenStarAtlases(const World& world, Json& player) {
    Json opened = Json::array();
    Json& atlases = player["starAtlasInfo"];
    // Taken once, before anything opens. New atlases are gathered apart and added after the loop,
    // so the search below sees the old list.
    const std::int64_t invested = Invested(world, atlases);
    const auto& rows = Rows<GameConfigStarAtlas>(world);
    for (const StarAtlasEntity& row : rows.root()) {
        const Positions positions = PositionsOf(world, row.id());
        if (invested < row.costinfo() || positions.empty() || FindBy(atlases, "starAtlasId", row.id()))
            continue;
        opened.push_back({{"starAtlasId", row.id()}, {"positions", {positions[0].starpositionid()}}});
    }
    atlases.insert(atlases.end(), opened.begin(), opened.end());
    return opened;
}

const AtFirst atFirst{{"heroAtlasInfo", Json::array()},
                      {"starAtlasInfo", Json::array()},
                      {"starPositionCost", 0},
                      {"resetAtlasCdTime", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_UNLOCK_HERO_ATLAS, "heroId") = Strengthening(ActivateHero);
    on(NetProtocol::ON_HERO_ATLAS_LEVEL_UP, "heroId atlasLevel") = Strengthening(RaiseHero);
    on(NetProtocol::ON_UNLOCK_STAR_POSITION, "starAtlasId positionId oneKey", WndType::StarAtlas) =
        Strengthening(Light);
    on(NetProtocol::ON_RESET_START_ATLAS, "starAtlasId") = Strengthening(Reset);
});

}  // namespace lordward::server
