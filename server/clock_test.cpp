#include "server/clock.h"

#include <algorithm>

#include "server/requests/campaign/challenge_test.h"
#include "server/requests/guild/guild.h"

namespace lordward::server {
namespace {

struct ClockAhead : ChallengeRequests {
    ClockAhead() { Ask(NetProtocol::GET_USER_INFO); }
};

TEST_F(ClockAhead, HoldsUpNeitherTheNewDayNorStamina) {
    for (const std::int64_t offset : {400 * day, std::int64_t{0}}) {
        world.clockOffset = offset;
        Ask(NetProtocol::GET_USER_INFO, {{"areaId", 1}});
    }
    EXPECT_EQ(Player()["nextResetTime"], world.NextDay());
    FindBy(Player()["bagInfo"], "type", 10010)->update({{"num", 100}});
    world.clockOffset = 900;
    EXPECT_EQ(Entry(Ask(NetProtocol::HEART), NetCall::ON_TIME_SYNC)["pp"], 103);
}

// One heartbeat sets the clock right for all.
TEST_F(ClockAhead, TellsWhoeverPlaysWhenTheNewDayBegins) {
    world.clockOffset = 40 * day;
    Ask(NetProtocol::ON_TIME_RESET);
    const std::string ada = gpId;
    Join("bea");
    world.clockOffset = 0;
    world.news.clear();
    Ask(NetProtocol::HEART);
    const auto told = std::ranges::find(world.news, ada, &std::pair<std::string, Json>::first);
    ASSERT_NE(told, world.news.end());
    EXPECT_EQ(Entry(told->second, NetCall::ON_PLAYER_ADD)["nextResetTime"], world.NextDay());
}

TEST_F(ClockAhead, HoldsUpNeitherGoodsNorFreeSummonsNorLetters) {
    constexpr int trader = 4;
    for (const std::int64_t offset : {40 * day, std::int64_t{0}}) {
        world.clockOffset = offset;
        Ask(NetProtocol::GET_USER_INFO);
        const Json store = *FindBy(Player()["fixedTimeStoreInfo"], "storeType", trader);
        EXPECT_EQ(store["nextRefreshTime"], world.NextDay());
        EXPECT_LE(store["closeTime"], world.Now() + 2 * hour);
        EXPECT_EQ(Status(NetProtocol::ON_CALL_ALTAR,
                         {{"drawType", 1}, {"count", 1}, {"isFree", 1}, {"useItem", 0}}),
                  0);
        const Json letters = Entry(Ask(NetProtocol::ON_LOAD_MAIL, {{"lastTime", 0}}), NetCall::ON_MAIL_DATA);
        for (const Json& letter : letters) EXPECT_LE(letter["created"], world.Now());
    }
}

// Also where it is set right while somebody plays.
TEST_F(ClockAhead, MakesNothingTakeLongerNorShortensWhatWasBought) {
    Session session{world, gpId, ""};
    LeadGuild(session);
    constexpr int guildCoins = 10007;
    Player()["bagInfo"].push_back({{"type", guildCoins}, {"num", 50}});
    ASSERT_EQ(Status(NetProtocol::ON_SOCIETY_TECHONLOGY_STUDY, {{"techId", 101}, {"level", 1}}), 0);
    Ask(NetProtocol::ON_LOAD_WILD_BOSS_LIST_INFO);
    const Json bosses = world.wildBosses;
    const std::int64_t cardEnds = world.Now() + 30 * day;
    Player()["monthCardInfo"]["end"] = cardEnds;
    const struct {
        Json& part;
        const char* path;
        std::int64_t seconds;  // from when it is written
    } cases[] = {
        {Player(), "/createdAt", 0},
        {Player(), "/leftGuild", 0},
        {Player(), "/starBuffShareTime", 0},
        {Player(), "/artifactPoints/beginRecoveryTime", 0},
        {Player(), "/barTaskInfo/taskList/0/finishTime", 300},
        {Player(), "/nextDanmuChatSpeakTime", 20},
        {Player(), "/pandoraTime", 3600},
        {Player(), "/resetAtlasCdTime", 3600},
        {GuildOf(session), "/technology/0/developEndTime", 1800},
        {world.wildBosses, "/0/updated", 0},
        {world.wildBosses, "/0/deadline", 7200},
    };
    for (const int request : {NetProtocol::GET_USER_INFO, NetProtocol::HEART}) {
        for (const std::int64_t ahead : {8 * hour, 40 * day}) {
            world.clockOffset = ahead;
            Ask(NetProtocol::HEART);
            world.wildBosses = bosses;
            for (const auto& [part, path, seconds] : cases) {
                part.at(Json::json_pointer(path)) = world.Now() + seconds;
            }
            world.clockOffset = 0;
            Ask(request);
            for (const auto& [part, path, seconds] : cases) {
                constexpr int slowness = 60;  // of the machine, in seconds
                EXPECT_NEAR(double(part.at(Json::json_pointer(path))), double(world.Now() + seconds),
                            slowness)
                    << path;
            }
        }
    }
    EXPECT_EQ(Player()["monthCardInfo"]["end"], cardEnds);
}

}  // namespace
}  // namespace lordward::server
