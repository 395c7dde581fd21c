#include <gtest/gtest.h>

#include <set>

#include "server/dispatcher.h"
#include "server/line_codec.h"
#include "server/new_player.h"
#include "server/test_client.h"

namespace lordward::server {
namespace {

struct SummonRequestsTest : testing::Test {
    SummonRequestsTest() {
        Json player = NewPlayer(world, "ada", 1);
        gpId = player["gpId"];
        player["exp"] = 300;  // level 3
        player["bagInfo"] = {{{"type", 10000}, {"num", 100000}}, {{"type", 10012}, {"num", 1}}};
        world.players[gpId] = player;
    }

    Json Draw(int kind, int count, bool isFree, bool useItem, int code = NetProtocol::ON_CALL_ALTAR) {
        Envelope request{.code = code, .opId = RandomHex(16), .gpId = gpId, .isSigned = true};
        request.fields = {
            {"drawType", kind}, {"count", count}, {"isFree", isFree ? 1 : 0}, {"useItem", useItem ? 1 : 0}};
        return Json::parse(dispatcher.Answer(request, false));
    }
    std::int64_t Owned(int item) { return ItemCount(world.players[gpId], item); }

    World world{Options{.tables = BINARY_DIR "/assets/Config"}};
    Dispatcher dispatcher{world};
    std::string gpId;
};

TEST_F(SummonRequestsTest, EveryDrawHasItsPrice) {
    EXPECT_EQ(Draw(2, 1, true, false)["sc"], 0);
    EXPECT_EQ(Draw(2, 1, true, false)["sc"], 1305);
    EXPECT_EQ(Owned(10000), 100000);
    EXPECT_EQ(Draw(2, 1, false, true)["sc"], 0);
    EXPECT_EQ(Draw(2, 1, false, true)["sc"], NotEnoughItems);
    EXPECT_EQ(Draw(2, 10, false, false)["sc"], 0);
    EXPECT_EQ(Owned(10000), 98000);
    EXPECT_EQ(Draw(3, 1, true, false, NetProtocol::ON_MAKE_ALTAR)["sc"], BadRequest) << "opens later";
    EXPECT_EQ(Draw(3, 1, true, false)["sc"], BadRequest) << "not with this request";
}

TEST_F(SummonRequestsTest, ANewDayBringsAFreeDrawAtAnyHour) {
    EXPECT_EQ(Draw(2, 1, true, false)["sc"], 0);
    world.clockOffset += world.NextDay() - world.Now();
    Envelope login{.code = NetProtocol::GET_USER_INFO, .opId = RandomHex(16), .gpId = gpId, .isSigned = true};
    login.fields = {{"areaId", 1}};
    dispatcher.Answer(login, false);
    EXPECT_EQ(Draw(2, 1, true, false)["sc"], 0);
}

// Within the promised number of draws there is one of the best heroes, and nobody comes twice.
TEST_F(SummonRequestsTest, ARareHeroIsCertainInTime) {
    constexpr int promise = 30;
    std::set<int> heroes;
    for (const Json& hero : world.players[gpId]["heroInfo"]) heroes.insert(hero["heroId"].get<int>());
    for (int draw = 0; draw < 20; ++draw) {
        for (const Json& result : Entry(Draw(2, 10, false, false), NetCall::ON_CALL_ALTAR)) {
            const int hero = result["itemType"];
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
