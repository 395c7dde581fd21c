/*
 * Exercises the guild mine requests end to end against an in-memory world: taking a free point,
 * upgrading it, collecting its yield and boxes, and fighting other holders for it. The fixture
 * sends requests as the player named by gpId, so a test switches players by reassigning that
 * member. Time passes only as tests move world.clockOffset, and coins earned by a point reach the
 * purse through a later request, so balances are read before and after that request. Expected
 * yields come from the same configuration tables the world holds.
 */
#include "game_config_mine.pb.h"
#include "game_config_mine_map.pb.h"
#include "net/codes/arena.h"
#include "net/codes/guild.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "server/requests/campaign/challenge_test.h"
#include "server/requests/guild/guild.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

struct MineRequests : ChallengeRequests {
    // Sends the request and picks the data of the first notification whose resCmd matches, so one
    // reply carrying several notifications can be checked for just one of them. Without a match
    // the result is JSON null, which also counts as empty().
    Json Entry(int request, int code, const Json& fields) {
        const Json reply = Ask(request, fields);
        for (const Json& entry : reply.value("notifyList", Json::array())) {
            if (entry["resCmd"] == code) return entry["data"];
        }
        return nullptr;
    }
    std::int64_t Coins() { return ItemCount(Player(), 10001); }

    // A free point of the first page, or one that is held.
    Json Find(bool isHeld) {
        // Loading the page is itself a request made as gpId, and it matters beyond its result:
        // what a player may do with a point depends on when they last loaded its page.
        const Json page =
            Entry(NetProtocol::LOAD_MINE_PAGE, NetCall::LOAD_MINE_PAGE, {{"area", 1}, {"page", 1}});
        // Indexes run from 0 to 8 and the page lists only held points, so an index missing from it
        // is free. The lowest match wins, and its three fields can be sent unchanged as a request.
        for (int index = 0; index < 9; ++index) {
            const bool held = std::any_of(page.begin(), page.end(),
                                          [&](const Json& point) { return point["index"] == index; });
            if (held == isHeld) return {{"area", 1}, {"page", 1}, {"index", index}};
        }
        return nullptr;
    }

    // The yield of a point on the first page after its three hours, for a player whose guild has no other
    // points there.
    std::int64_t YieldOf(const Json& place) {
        const auto page =
            Row<GameConfigMineMap>(world, [](const auto& row) { return row.area() == 1 && row.page() == 1; });
        const int id = page.map(place["index"].get<int>());
        const auto mine = Row<GameConfigMine>(world, [&](const auto& row) { return row.id() == id; });
        // Three hours are 180 minutes of productivity, plus the content of the first box. With a
        // productivity of 10 and a box of 500, that would be 1800 + 500 = 2300.
        return 180 * mine.productivity() + mine.boxs(0).rewardinfo(0).num();
    }
};

TEST_F(MineRequests, APointYieldsUntilItsTimeIsOver) {
    const Json place = Find(false);
    const std::int64_t coins = Coins();
    const Json point = Entry(NetProtocol::MINE_FIGHT, NetCall::UPDATE_CUR_MINE, place);
    EXPECT_EQ(point["profileInfo"]["gpId"], gpId);
    EXPECT_EQ(Status(NetProtocol::MINE_FIGHT, place), BadRequest);
    EXPECT_EQ(Entry(NetProtocol::UPGRADE_MINE, NetCall::UPDATE_CUR_MINE, place)["upgradeProgress"], 1);
    // Taken after both the fight and the upgrade, so it covers their joint cost.
    const std::int64_t paid = coins - Coins();
    EXPECT_GT(paid, 0);

    world.clockOffset += 5 * hour;
    Ask(NetProtocol::GET_MINE_MSG, {{"area", 1}});
    EXPECT_EQ(Coins(), coins - paid) << "too early";
    // Five hours in, the second box is still refused while the first can be opened, but only once.
    Json box = place;
    box["boxId"] = 2;
    EXPECT_EQ(Status(NetProtocol::GET_BOX_REWARD, box), BadRequest);
    box["boxId"] = 1;
    EXPECT_EQ(Status(NetProtocol::GET_BOX_REWARD, box), 0);
    EXPECT_EQ(Status(NetProtocol::GET_BOX_REWARD, box), 5702);

    world.clockOffset += 2 * hour;
    // Read after the first box was opened, so its content doesn't count towards the yield checked
    // below.
    const std::int64_t before = Coins();
    Ask(NetProtocol::GET_MINE_MSG, {{"area", 1}});
    EXPECT_GE(Coins() - before, 360 * 10);
    EXPECT_GT(ItemCount(Player(), 10007), 0) << "the second box, whose time has just come";
    EXPECT_TRUE(Entry(NetProtocol::LOAD_MY_MINE, NetCall::UPDATE_MY_MINE, Json::object()).empty());
}

TEST_F(MineRequests, AClockThatIsAheadForAMomentTakesNothingAway) {
    ASSERT_EQ(Status(NetProtocol::MINE_FIGHT, Find(false)), 0);
    const Json held = Player()["mines"]["points"];
    // A day is far beyond the life of a point, yet a heartbeat at that moment must not settle it,
    // since the clock then returns to normal. The explicit type of the zero lets the braced list
    // deduce a single element type.
    for (const std::int64_t offset : {day, std::int64_t{0}}) {
        world.clockOffset = offset;
        Ask(NetProtocol::HEART);
    }
    EXPECT_EQ(Player()["mines"]["points"], held);
}

TEST_F(MineRequests, AHeldPointIsFoughtFor) {
    const Json place = Find(true);
    const Json seen = Entry(NetProtocol::LOAD_MINE_INFO, NetCall::UPDATE_CUR_MINE, place);
    const Json purse = Player()["bagInfo"];
    const Json lost = Entry(NetProtocol::MINE_FIGHT, NetCall::ON_LOAD_PVP_BATTLE_INFO, place);
    // Submitting a defeat ends the first battle without payment, and the point can be fought for
    // again at once.
    EXPECT_EQ(Status(NetProtocol::ON_SUBMIT_BATTLE_RESULT, PvpResult(lost, false)), 0);
    const Json battle = Entry(NetProtocol::MINE_FIGHT, NetCall::ON_LOAD_PVP_BATTLE_INFO, place);
    EXPECT_EQ(Player()["bagInfo"], purse) << "only who wins pays";
    EXPECT_EQ(battle["attack"]["playerList"][0]["id"], gpId);
    for (const char* key : {"level", "battleSword"}) {
        EXPECT_EQ(battle["defend"]["playerList"][0][key], seen["profileInfo"][key]);
    }
    EXPECT_TRUE(Entry(NetProtocol::LOAD_MY_MINE, NetCall::UPDATE_MY_MINE, Json::object()).empty());
    const Json won = Entry(NetProtocol::ON_SUBMIT_BATTLE_RESULT, NetCall::UPDATE_CUR_MINE, PvpResult(battle));
    EXPECT_EQ(won["profileInfo"]["gpId"], gpId);
    EXPECT_NE(Player()["bagInfo"], purse);
}

TEST_F(MineRequests, MatesOnOnePageAllDigFasterWhoeverIsDoneFirst) {
    const std::string ada = gpId;
    Session first{world, ada, ""};
    LeadGuild(first);
    Join("bea");
    const std::string bea = gpId;
    Session second{world, bea, ""};
    Player().update(JoinGuild(second, GuildOf(first), Member));
    std::map<std::string, Json> places;
    for (const std::string& who : {ada, bea}) {
        gpId = who;
        // Spacing the two takeovers makes ada's point run out before bea's. Four hours later both
        // are over, and each must still have earned more than a lone player would.
        world.clockOffset += 240;
        places[who] = Find(false);
        ASSERT_EQ(Status(NetProtocol::MINE_FIGHT, places[who]), 0);
    }
    world.clockOffset += 4 * hour;
    for (const std::string& who : {ada, bea}) {
        gpId = who;
        const std::int64_t before = Coins();
        Ask(NetProtocol::GET_MINE_MSG, {{"area", 1}});
        EXPECT_GT(Coins() - before, YieldOf(places[who]));
    }
}

TEST_F(MineRequests, PlayersTakePointsFromEachOther) {
    const std::string ada = gpId;
    Join("bea");
    const std::string bea = gpId;
    const Json place = Find(false);
    // Puts ada's takeover later than bea's page load, so bea's view of the point is out of date.
    world.clockOffset += 1;
    gpId = ada;
    world.isConnected = [](const std::string&) { return true; };
    Entry(NetProtocol::MINE_FIGHT, NetCall::UPDATE_CUR_MINE, place);
    const std::int64_t coins = Coins();
    ASSERT_EQ(world.news.size(), 1U);
    EXPECT_EQ(world.news[0].first, bea);
    gpId = bea;
    EXPECT_EQ(Status(NetProtocol::MINE_FIGHT, place), 5701) << "she still sees it as free";
    // The result is not needed: reloading the page shows bea that the point is held, so her next
    // attempt starts a battle instead of failing with 5701.
    Find(true);
    world.clockOffset += hour;
    // Ada already has bea listed as an enemy, and the check for a single entry further down shows
    // that losing the point adds no second one.
    world.players[ada]["mines"]["enemies"] = {{{"type", 2}, {"profileInfo", {{"gpId", bea}}}}};  // old entry
    const Json battle = Entry(NetProtocol::MINE_FIGHT, NetCall::ON_LOAD_PVP_BATTLE_INFO, place);
    EXPECT_EQ(battle["defend"]["playerList"][0]["id"], ada);
    EXPECT_EQ(Entry(NetProtocol::ON_SUBMIT_BATTLE_RESULT, NetCall::UPDATE_CUR_MINE,
                    PvpResult(battle))["profileInfo"]["gpId"],
              bea);

    gpId = ada;
    // One hour at ten coins a minute is 600, credited to ada although she lost the point before
    // its time was over.
    EXPECT_GE(Coins() - coins, 60 * 10) << "what it had yielded";
    EXPECT_TRUE(Entry(NetProtocol::LOAD_MY_MINE, NetCall::UPDATE_MY_MINE, Json::object()).empty());
    (*world.Player(bea))["mainHeroInfo"]["battleSword"] = 4321;  // her new battle power
    const Json held = Entry(NetProtocol::LOAD_MINE_INFO, NetCall::UPDATE_CUR_MINE, place);
    const Json enemies = Entry(NetProtocol::LOAD_MINE_ENEMY, NetCall::LOAD_MINE_ENEMY, Json::object());
    ASSERT_EQ(enemies.size(), 1u);
    EXPECT_EQ(enemies[0]["profileInfo"]["gpId"], bea);
    // The enemy list shows bea's present power, not that of the battle, and it exceeds the raw
    // 4321 just stored. It must equal what the point's own info reports.
    EXPECT_GT(enemies[0]["profileInfo"]["battleSword"], 4321);
    EXPECT_EQ(enemies[0]["profileInfo"]["battleSword"], held["profileInfo"]["battleSword"]);
    EXPECT_EQ(enemies[0]["mine"][0]["index"], place["index"]);
}

}  // namespace
}  // namespace lordward::server
