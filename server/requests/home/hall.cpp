// The gifts of the game hall: some for its members, some for all players who come from there. The real hall
// knows its members; here all players who come from it are members.
#include <algorithm>

#include "game_config_blue_vip_level_reward.pb.h"
#include "game_config_hero.pb.h"
#include "net/codes/editions.h"
#include "server/hero_growth.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// The values of the type column in GameConfigBlueVipLevelReward. TakeLevel gets MemberLevel or
// HallLevel from its caller, and TakeMemberDay looks for MemberDay itself.
enum GiftType { MemberLevel = 1, MemberDay, HallLevel };

// Stores the player's account in the game hall, which marks him as one who comes from there.
void KeepAccount(Session& session, const Json& in, Reply&) {
    Json* player = session.world.Player(Text(in, "gpId"));
    // An empty openid would look like the "" that Members refuses, so it is not stored. The
    // openkey has to be there but is not kept.
    if (!player || Text(in, "openid", 256).empty() || Text(in, "openkey", 256).empty())
        throw Refusal{BadRequest};
    (*player)["hallAccount"] = in["openid"];
}

// Wraps a request that only players from the game hall may send.
Handler Members(Handler take) {
    // The check runs with each request, not when the table is filled, so an account stored later
    // counts at once.
    return [take = std::move(take)](Session& session, const Json& in, Reply& out) {
        if (session.Player()["hallAccount"] == "") throw Refusal{BadRequest};
        take(session, in, out);
    };
}

// Gives the gift for new players once. `record` names the data that remembers it.
void TakeFirst(Session& session, const char* record, const char* setting, Reply& out) {
    // A copy: the mark reaches the player with out.Change. The records of members and of the hall
    // have the same fields, so the two gifts are remembered apart and a player can get both.
    Json taken = session.Player()[record];
    if (taken["recvNewPlayerGift"] > 0) throw Refusal{AlreadyReceived};
    taken["recvNewPlayerGift"] = 1;
    out.Change(session.Player(), {{record, taken}});
    out.Give(session.Player(), ItemsIn(Setting(session.world, setting)));
}

// Gives the gift for one player level once. The levels taken are kept as a list in `record`, so a
// player of level 12 can take the gifts of levels 5 and 10 in either order.
void TakeLevel(Session& session, const Json& in, const char* record, int type, Reply& out) {
    const auto level = Number(in, "level", 1, 1000);
    const auto row = Row<GameConfigBlueVipLevelReward>(
        session.world, [&](const auto& gift) { return gift.type() == type && gift.level() == level; });
    Json taken = session.Player()[record];
    Json& levels = taken["growthGiftInfo"];
    if (std::ranges::count(levels, Json(level)) > 0) throw Refusal{AlreadyReceived};
    if (PlayerLevel(session) < level) throw Refusal{BadRequest};
    levels.push_back(level);
    out.Change(session.Player(), {{record, taken}});
    out.Give(session.Player(), Price(row.rewardinfo()));
}

// The kinds of membership are marked apart, with their number as the key: after {"2": 1} the gifts
// of kinds 1 and 3 are still open.
void TakeMemberDay(Session& session, const Json& in, Reply& out) {
    enum { Ordinary = 1, Super, Yearly };
    const auto kind = Number(in, "vipType", Ordinary, Yearly);
    Json taken = session.Player()["blueVipDailyGiftInfo"];
    // value gives 0 for a kind that has no mark yet; blueVipDailyGiftInfo starts out as an empty
    // object.
    if (taken.value(std::to_string(kind), 0) > 0) throw Refusal{AlreadyReceived};
    taken[std::to_string(kind)] = 1;
    out.Change(session.Player(), {{"blueVipDailyGiftInfo", taken}});
    if (kind == Super)
        return out.Give(session.Player(), ItemsIn(Setting(session.world, "superBlueVipDailyReward")));
    if (kind == Yearly)
        return out.Give(session.Player(), ItemsIn(Setting(session.world, "blueYearVipDailyReward")));
    // The ordinary gift comes from the table, where it is looked up under level 1 whatever the
    // player's level is.
    const auto row = Row<GameConfigBlueVipLevelReward>(
        session.world, [](const auto& gift) { return gift.type() == MemberDay && gift.level() == 1; });
    out.Give(session.Player(), Price(row.rewardinfo()));
}

void TakeHallDay(Session& session, const Json&, Reply& out) {
    if (session.Player()["qqHallDailyGiftRecved"] > 0) throw Refusal{AlreadyReceived};
    out.Change(session.Player(), {{"qqHallDailyGiftRecved", 1}});
    out.Give(session.Player(), ItemsIn(Setting(session.world, "qqHallDailyReward")));
}

void TakeHero(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    const int id = NumberSetting(session.world, "blueVipHeros");
    Json taken = player["qqBlueVipInfo"];
    // Looks at the gifts taken, not at the heroes owned. As it compares ids, a new hero in the
    // setting can be taken by players who took the last one.
    if (std::ranges::count(taken["blueVipHeroInfo"], Json(id)) > 0) throw Refusal{AlreadyReceived};
    taken["blueVipHeroInfo"].push_back(id);
    out.Change(player, {{"qqBlueVipInfo", taken}});
    const auto row = Row<GameConfigHero>(session.world, [&](const auto& hero) { return hero.id() == id; });
    // A player who owns the hero gets its fragments instead. The list is read from 0, so quality 2
    // takes its third number, and at throws if the list is too short.
    if (FindHero(player, id)) {
        return out.Give(player,
                        {{row.debrisid(), Setting(session.world, "heroDebrisTransCount").at(row.quality())}});
    }
    AddHero(session, row, out);
}

}  // namespace

const AtFirst atFirst{
    {"hallAccount", ""},
    {"qqBlueVipInfo",
     {{"recvNewPlayerGift", 0}, {"growthGiftInfo", Json::array()}, {"blueVipHeroInfo", Json::array()}}},
    {"qqHallInfo", {{"recvNewPlayerGift", 0}, {"growthGiftInfo", Json::array()}}}};
const EachDay eachDay{{"blueVipDailyGiftInfo", Json::object()}, {"qqHallDailyGiftRecved", 0}};

// KeepAccount is not wrapped in Members, since it stores the account that Members looks for.
const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_UPDATE_QQGAME_BLUE, "*") = KeepAccount;
    on(NetProtocol::ON_QQGAME_GET_NEW_PLAYER_GIFT) = Members([](Session& session, const Json&, Reply& out) {
        TakeFirst(session, "qqBlueVipInfo", "blueVipNewPlayerGift", out);
    });
    on(NetProtocol::ON_QQGAME_GET_HALL_NEW_PLAYER_GIFT) = [](Session& session, const Json&, Reply& out) {
        TakeFirst(session, "qqHallInfo", "hallNewPlayerGift", out);
    };
    on(NetProtocol::ON_QQGAME_GET_GROWTH_GIFT, "level") =
        Members([](Session& session, const Json& in, Reply& out) {
            TakeLevel(session, in, "qqBlueVipInfo", MemberLevel, out);
        });
    on(NetProtocol::ON_QQGAME_GET_HALL_GROWTH_LEVEL_GIFT, "level") = [](Session& session, const Json& in,
                                                                        Reply& out) {
        TakeLevel(session, in, "qqHallInfo", HallLevel, out);
    };
    on(NetProtocol::ON_QQGAME_GET_DAY_GIFT, "vipType") = Members(TakeMemberDay);
    on(NetProtocol::ON_QQGAME_GET_HALL_DAY_GIFT) = TakeHallDay;
    on(NetProtocol::ON_QQGAME_ACTIVITED_BLUE_HERO) = Members(TakeHero);
});

}  // namespace lordward::server
