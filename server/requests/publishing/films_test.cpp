/*
 * Tests the film requests as a client would send them, reading the results from the status and the
 * player's data. Time is moved by hand through the world's clock, so pauses and day limits can be
 * crossed without waiting. A status of 0 means that a request was accepted.
 */
#include "net/codes/editions.h"
#include "net/codes/login.h"
#include "publishing/videos/gg_type.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

struct FilmRequests : ChallengeRequests {
    FilmRequests() { Ask(NetProtocol::GET_USER_INFO); }
    int Watch(int type, int id = 0) {
        return Status(NetProtocol::ON_OTHER_A_D, {{"type", type}, {"id", id}});
    }
};

TEST_F(FilmRequests, APauseAndADayLimitThem) {
    const std::int64_t before = ItemCount(Player(), 10001);
    EXPECT_EQ(Watch(GGType::ResSupply), 0);
    EXPECT_EQ(ItemCount(Player(), 10001), before + 5000);
    EXPECT_NE(Watch(GGType::ResSupply), 0) << "too early";
    // Supply takes only the id 0, so another id can't get round the pause.
    EXPECT_NE(Watch(GGType::ResSupply, 1), 0) << "under another number, too";
    // Four more films make five with the first, which uses up the day. Each step of 100 seconds
    // has to outlast the pause.
    for (int i = 0; i < 4; ++i) {
        world.clockOffset += 100;
        EXPECT_EQ(Watch(GGType::ResSupply), 0);
    }
    // The pause is over again, so only the day's count can refuse the next film.
    world.clockOffset += 100;
    EXPECT_NE(Watch(GGType::ResSupply), 0) << "used up";
    PassDay();
    EXPECT_EQ(Watch(GGType::ResSupply), 0);
}

TEST_F(FilmRequests, TheyHastenOnlyWhatRuns) {
    EXPECT_NE(Watch(GGType::PandoraBox), 0);
    Player()["pandoraTime"] = world.Now() + 3600;
    // The refused film above must leave no pause behind, or this one would come too early.
    EXPECT_EQ(Watch(GGType::PandoraBox), 0);
    EXPECT_LE(Player()["pandoraTime"], world.Now() + 1800);
    EXPECT_NE(Status(NetProtocol::ON_GET_A_D_EXTRA_REWARD, {{"trialType", 3}}), 0) << "no battle was won";
}

TEST_F(FilmRequests, TheFirstGiftComesOnceWithoutAny) {
    const std::int64_t before = ItemCount(Player(), 10000);
    EXPECT_EQ(Status(NetProtocol::ON_GET_A_D_EXTRA_REWARD), 0);
    EXPECT_GT(ItemCount(Player(), 10000), before);
    EXPECT_EQ(Status(NetProtocol::ON_GET_A_D_EXTRA_REWARD), AlreadyReceived);
}

}  // namespace
}  // namespace lordward::server
