/*
 * Checks that saved times are put right after the server's clock was ahead or its time zone has
 * changed. The tests move world.clockOffset forward, send requests so that late times get into the
 * world, set the offset back and send another request, which has to correct them. ClockAhead
 * covers the clock and Traveller the time zone. The offset must be changed between requests, since
 * the correction measures from when a player was last heard.
 */
#include "server/clock.h"

#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "net/codes/bosses.h"
#include "net/codes/guild.h"
#include "net/codes/heroes.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "net/codes/shop.h"
#include "net/codes/social.h"
#include "server/requests/campaign/challenge_test.h"
#include "server/requests/guild/guild.h"

namespace lordward::server {
namespace {

struct ClockAhead : ChallengeRequests {
    ClockAhead() { Ask(NetProtocol::GET_USER_INFO); }
};

TEST_F(ClockAhead, HoldsUpNeitherTheNewDayNorStaminaNorPay) {
    // The login under this offset stores times more than a year ahead, which the login after the
    // reset has to bring back.
    world.clockOffset = 400 * day + 8 * hour;
    Ask(NetProtocol::GET_USER_INFO, {{"areaId", 1}});
    Player()["arena"]["paidUntil"] = world.NextDay();
    world.clockOffset = 0;
    Ask(NetProtocol::GET_USER_INFO, {{"areaId", 1}});
    EXPECT_EQ(Player()["nextResetTime"], world.NextDay());
    EXPECT_EQ(Player()["arena"]["paidUntil"], world.NextDay());
    FindBy(Player()["bagInfo"], "type", 10010)->update({{"num", 100}});
    world.clockOffset = 900;
    // The 100 set above and three more for the 900 seconds gone by; with a start time still in the
    // future nothing would have been added.
    EXPECT_EQ(Entry(Ask(NetProtocol::HEART), NetCall::ON_TIME_SYNC)["pp"], 103);
}

// One player's heartbeat corrects the times of all players.
TEST_F(ClockAhead, TellsWhoeverPlaysWhenTheNewDayBegins) {
    world.clockOffset = 40 * day;
    Ask(NetProtocol::ON_TIME_RESET);
    // Kept because Join makes the other player the one who asks from here on.
    const std::string ada = gpId;
    Join("bea");
    world.clockOffset = 0;
    // Leaves just the news that the following heartbeat causes.
    world.news.clear();
    Ask(NetProtocol::HEART);
    const auto told = std::ranges::find(world.news, ada, &std::pair<std::string, Json>::first);
    ASSERT_NE(told, world.news.end());
    EXPECT_EQ(Entry(told->second, NetCall::ON_PLAYER_ADD)["nextResetTime"], world.NextDay());
}

TEST_F(ClockAhead, HoldsUpNeitherGoodsNorFreeSummonsNorLetters) {
    constexpr int trader = 4;
    // The first round uses up the free summon and fills the store 40 days ahead; the second must
    // find both available again at the right time.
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

// The times are right after a login, and after a heartbeat during play.
TEST_F(ClockAhead, MakesNothingTakeLongerNorShortensWhatWasBought) {
    Session session{world, gpId, ""};
    LeadGuild(session);
    constexpr int guildCoins = 10007;
    Player()["bagInfo"].push_back({{"type", guildCoins}, {"num", 50}});
    // Gives the guild a technology in development, as the path to developEndTime below must exist:
    // at() throws if it doesn't.
    ASSERT_EQ(Status(NetProtocol::ON_SOCIETY_TECHONLOGY_STUDY, {{"techId", 101}, {"level", 1}}), 0);
    Ask(NetProtocol::ON_LOAD_WILD_BOSS_LIST_INFO);
    const Json bosses = world.wildBosses;
    const std::int64_t cardEnds = world.Now() + 30 * day;
    // Something bought: its end must survive all rounds unchanged, though the other times move.
    Player()["monthCardInfo"]["end"] = cardEnds;
    const struct {
        Json& part;
        const char* path;
        std::int64_t seconds;  // after the present time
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
        {world.wildBosses, "/0/began", 0},
        {world.wildBosses, "/0/updated", 0},
        {world.wildBosses, "/0/deadline", 7200},
    };
    // Both requests must correct the times, a login as well as a heartbeat.
    for (const int request : {NetProtocol::GET_USER_INFO, NetProtocol::HEART}) {
        for (const std::int64_t ahead : {8 * hour, 40 * day}) {
            world.clockOffset = ahead;
            // Records that the player was heard at the late time. The correction takes the
            // distance from there to the present as the amount to move back.
            Ask(NetProtocol::HEART);
            // Puts the same bosses back in each round, so that index 0 exists and has all its
            // times. The references in the cases stay valid, as the object itself is only assigned
            // to.
            world.wildBosses = bosses;
            for (const auto& [part, path, seconds] : cases) {
                // With the clock 8 hours ahead, a finishTime of 300 is saved as 29100 seconds from
                // the real present; moved back by 28800, it is 300 again.
                part.at(Json::json_pointer(path)) = world.Now() + seconds;
            }
            world.clockOffset = 0;
            Ask(request);
            for (const auto& [part, path, seconds] : cases) {
                constexpr int slowness = 60;  // how slow the machine may be, in seconds
                EXPECT_NEAR(double(part.at(Json::json_pointer(path))), double(world.Now() + seconds),
                            slowness)
                    << path;
            }
        }
    }
    EXPECT_EQ(Player()["monthCardInfo"]["end"], cardEnds);
}

TEST_F(ClockAhead, TakesNoTimeFromAWildBossWhoWasLookedAtMeanwhile) {
    Player()["bagInfo"].push_back({{"type", int{PlainBall}}, {"num", 1}});
    ASSERT_EQ(Status(NetProtocol::ON_CALL_WILD_BOSS, {{"ballId", int{PlainBall}}}), 0);
    const std::int64_t now = world.Now();
    // A copy from before the clock moves, to compare with later.
    const Json called = world.wildBosses.back();
    world.clockOffset = 300;
    Ask(NetProtocol::HEART);
    // Looking at the list while the clock is 300 seconds ahead may write late times into it. The
    // called boss began before that, so his deadline was right and must not move.
    Ask(NetProtocol::ON_LOAD_WILD_BOSS_LIST_INFO);
    world.clockOffset = 0;
    Ask(NetProtocol::HEART);
    const Json& boss = *FindBy(world.wildBosses, "id", called["id"]);
    EXPECT_EQ(boss["deadline"], called["deadline"]);
    EXPECT_NEAR(double(boss["updated"]), double(now), 60) << "the others go on";
}

// A new kind of time in the save must be corrected, too.
TEST_F(ClockAhead, LeavesNoTimeInTheSaveFarAhead) {
    constexpr std::int64_t ahead = 1000 * day;
    // The process id keeps test runs at the same time out of each other's folder.
    const auto folder = std::filesystem::path(testing::TempDir()) / ("clock" + std::to_string(getpid()));
    std::filesystem::create_directory(folder);
    world.options.save = folder / "players.json";
    world.options.veterans = true;
    world.clockOffset = ahead;
    Ask(NetProtocol::CREATE_USER_INFO, {{"loginId", "bea"}, {"areaId", 1}, {"heroId", 70001}, {"icon", 1}});
    // The requests from here on come from the new player.
    gpId = world.PlayerOf("bea", 1)->at("gpId");
    Ask(NetProtocol::HEART);
    Ask(NetProtocol::ON_ADD_HERO_COMMET_INFO, {{"heroId", 70001}, {"content", "Hm"}});
    world.clockOffset = 0;
    Ask(NetProtocol::GET_USER_INFO);
    Json save = Json::parse(std::ifstream(world.options.save));
    std::filesystem::remove_all(folder);
    save.erase("answered");
    // These end by themselves: what was given for a while, and records of an earlier week, day or visit.
    for (const char* key :
         {"achieveWeekEndTime", "iconFrameTime", "prayer", "signInWeek", "worldBossVisit"}) {
        save["players"][gpId].erase(key);
    }
    // Flattened, the save is one list of paths and plain values, so a new key is checked without
    // being named here.
    save = save.flatten();
    for (const auto& [path, value] : save.items()) {
        if (!value.is_number_integer()) continue;
        for (const int unit : {1, 1000}) {
            const std::int64_t from = value.get<std::int64_t>() / unit - world.Now();
            // A time left uncorrected lies about 1000 days ahead, inside this window of 500 to
            // 2000 days. Counts and ids that are small numbers come out far in the past and pass.
            EXPECT_FALSE(ahead / 2 < from && from < 2 * ahead) << path;
        }
    }
}

// Changes the time zone of the server's machine.
struct Traveller : ChallengeRequests {
    ~Traveller() override { Go(home); }
    static void Go(const std::string& zone) {
        setenv("TZ", zone.c_str(), 1);
        // Makes the C library take over the changed TZ variable.
        tzset();
    }
    // Read when the fixture is made, before a test changes the zone; without TZ, the system's own
    // zone file is named instead.
    const std::string home = getenv("TZ") ? getenv("TZ") : ":/etc/localtime";
};

TEST_F(Traveller, GetsTheNewDayAtMidnightAlsoWhenItIsFartherAway) {
    // In this notation the sign is reversed: HOME-8 is eight hours ahead of UTC, and AWAY-1 one
    // hour.
    Go("HOME-8");
    // Makes it 22:00 at home, which is 15:00 in the other zone, so midnight moves from two hours
    // away to nine.
    world.clockOffset = world.NextDay() - world.Now() - 2 * hour;
    Ask(NetProtocol::GET_USER_INFO);
    Player()["arena"]["fights"] = 3;
    Go("AWAY-1");
    Ask(NetProtocol::GET_USER_INFO);
    EXPECT_EQ(Player()["arena"]["fights"], 3);
    // Now 23:00 there: the old midnight has passed, but the day must not have changed yet. Two
    // more hours make it 01:00.
    world.clockOffset += 8 * hour;
    EXPECT_EQ(Player()["nextResetTime"], world.NextDay());
    world.clockOffset += 2 * hour;
    Ask(NetProtocol::GET_USER_INFO);
    EXPECT_EQ(Player()["arena"]["fights"], 0);

    // Sets the clock to 23:00 in the western zone, which is 07:00 of the next day in the zone
    // entered below.
    world.clockOffset = world.NextDay() - world.Now() + world.clockOffset - hour;
    Player()["arena"]["fights"] = 3;
    Go("HOME-9");
    Ask(NetProtocol::GET_USER_INFO);
    EXPECT_EQ(Player()["arena"]["fights"], 0) << "eastwards it has begun already";
}

TEST_F(Traveller, GetsTheNewDayAtMidnightWhereClocksDifferByHalfAnHour) {
    Go("HOME-5:30");
    // Midnight there is 18:30 UTC, and adding 5:30 gives a whole number of days.
    EXPECT_EQ((world.NextDay() + 5 * hour + hour / 2) % day, 0);
}

}  // namespace
}  // namespace lordward::server
