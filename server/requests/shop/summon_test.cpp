/*
 * Sends summoning requests as a player would and checks their prices, the daily free draw and the
 * promise of a rare hero. The fixture gives the player 100000 of item 10000 and a single item
 * 10012, so that paid draws and draws for an item can both succeed, and the latter can run out.
 */
#include <set>

#include "net/codes/login.h"
#include "net/codes/shop.h"
#include "server/player_test.h"

namespace lordward::server {
namespace {

struct SummonRequestsTest : PlayerRequests {
    SummonRequestsTest() {
        Player()["exp"] = 300;  // level 3
        Player()["bagInfo"] = {{{"type", 10000}, {"num", 100000}}, {{"type", 10012}, {"num", 1}}};
    }

    Json Draw(int kind, int count, bool isFree, bool useItem, int code = NetProtocol::ON_CALL_ALTAR) {
        return Ask(
            code,
            {{"drawType", kind}, {"count", count}, {"isFree", isFree ? 1 : 0}, {"useItem", useItem ? 1 : 0}});
    }
};

TEST_F(SummonRequestsTest, EveryDrawHasItsPrice) {
    EXPECT_EQ(Draw(2, 1, true, false)["sc"], 0);
    EXPECT_EQ(Draw(2, 1, true, false)["sc"], 1305);
    EXPECT_EQ(Owned(10000), 100000);
    // The single item 10012 pays for this draw, so the same request fails right after it.
    EXPECT_EQ(Draw(2, 1, false, true)["sc"], 0);
    EXPECT_EQ(Draw(2, 1, false, true)["sc"], NotEnoughItems);
    // Ten paid draws cost 2000 in all: 100000 becomes 98000.
    EXPECT_EQ(Draw(2, 10, false, false)["sc"], 0);
    EXPECT_EQ(Owned(10000), 98000);
    EXPECT_EQ(Draw(3, 1, true, false, NetProtocol::ON_MAKE_ALTAR)["sc"], BadRequest) << "opens later";
    EXPECT_EQ(Draw(3, 1, true, false)["sc"], BadRequest) << "not with this request";
}

TEST_F(SummonRequestsTest, ANewDayBringsAFreeDrawAtAnyHour) {
    EXPECT_EQ(Draw(2, 1, true, false)["sc"], 0);
    // Moves the clock just to the start of the next day, which may be far less than 24 hours.
    world.clockOffset += world.NextDay() - world.Now();
    Ask(NetProtocol::GET_USER_INFO, {{"areaId", 1}});
    EXPECT_EQ(Draw(2, 1, true, false)["sc"], 0);
}

// Within the promised number of draws there is a rare hero, and no hero is given twice.
TEST_F(SummonRequestsTest, ARareHeroIsCertainInTime) {
    constexpr int promise = 30;
    std::set<int> heroes;
    for (const Json& hero : world.players[gpId]["heroInfo"]) heroes.insert(hero["heroId"].get<int>());
    // Twenty rounds at 2000 each take 40000 of the 100000, so each round can be paid.
    for (int draw = 0; draw < 20; ++draw) {
        for (const Json& result : Entry(Draw(2, 10, false, false), NetCall::ON_CALL_ALTAR)) {
            const int hero = result["itemType"];
            // A result of type 1 must add a new hero; type 2 must name one who is in the set by
            // then.
            if (result["type"] == 1) {
                EXPECT_TRUE(heroes.insert(hero).second);
            }
            if (result["type"] == 2) {
                EXPECT_TRUE(heroes.contains(hero));
            }
        }
        EXPECT_LT(world.players[gpId]["drawRewardBaseInfo"][1]["nextRareCount"], promise);
    }
    EXPECT_EQ(world.players[gpId]["heroInfo"].size(), heroes.size());
}

}  // namespace
}  // namespace lordward::server
