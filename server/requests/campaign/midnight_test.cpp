/*
 * Begins five kinds of battle on one day, lets the day pass, and then reports the end of each. The
 * ends must still be accepted, yet leave the new day's counts, used heroes and tickets as they
 * were. Lasting results do count: a record may rise though the day's own progress stays at its
 * start. The starts must all come before PassDay and the ends after it, or nothing is tested.
 */
#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "pvp/pvp_constants.h"
#include "server/requests/campaign/campaign.h"
#include "server/requests/campaign/challenge_test.h"

namespace lordward::server {
namespace {

namespace P = NetProtocol;

struct MidnightRequests : ChallengeRequests {
    // The step can also go back: at 18:00 the next day is 6 hours away, so the clock moves by 6 -
    // 12 = -6 hours.
    MidnightRequests() {
        // It is noon on a Sunday, when all trials are open.
        world.clockOffset += world.NextDay() - world.Now() - 12 * 3600;
        while (world.Weekday() != 7) world.clockOffset += 86400;
    }

    // Begins a battle, and returns the fields that report its end.
    Json Begin(int code, const Json& start, Json end) {
        // The id exists only once the battle has begun, so it's read from the start's reply and
        // added to the prepared end.
        end["battleId"] = Entry(Ask(code, start), NetCall::ON_LOAD_PVP_BATTLE_INFO)["battleId"];
        return end;
    }
};

TEST_F(MidnightRequests, ABattleThatEndsOnTheNextDayTakesNoneOfItsFights) {
    Session session{world, gpId, "en"};
    const Json boss = OpenPurgatory(session)[0]["id"];
    SaveLineUp(PvpPlayId::CampTrial, {0, 0, 0, 70009});
    Player()["cloister"].update({{"currWave", 4}, {"highWave", 4}});
    Player()["trialStoryTeam"] = {70002, 0};

    const Json wave = {{"id", 1}, {"parentId", 1101}}, trial = {{"type", 1}, {"level", 1}};
    const Json story = Begin(P::ON_STORY_FIGHT, wave, {{"id", 1}, {"parentId", 1101}, {"remainHp", 1000}});
    const Json gold =
        Begin(P::TRIAL_STORY_FIGHT, trial, {{"type", 1}, {"level", 1}, {"remainHp", 1000}, {"dogShit", 0}});
    const Json cloister =
        Begin(P::LOST_CLOISTER_BATTLE_START, Json::object(),
              {{"monsterInfo", Json::array()}, {"energyArray", Json::array()}, {"buffInfo", Json::array()}});
    Ask(P::ON_PURGATORY_EMBATTLE, {{"id", boss}, {"team", {70002, 0}}});
    const Json temple = Ask(P::ON_BATTLE_TIME_TEMPLE);
    PassDay();

    EXPECT_EQ(Status(P::ON_SERVER_BATTLE_CHECK, story), 0);
    // A counted fight would have left a record here, since the list begins each day empty.
    EXPECT_TRUE(Player()["chapterFightInfo"].empty());
    EXPECT_EQ(Status(P::TRIAL_STORY_SUBMIT, gold), 0);
    EXPECT_EQ(Player()["trialStoryCount"][0]["fightCount"], 0);
    EXPECT_TRUE(Player()["trialStoryUsedHero"].empty());
    EXPECT_EQ(Status(P::LOST_CLOISTER_BATTLE_SAVA, cloister), 0);
    EXPECT_EQ(Player()["cloister"]["currWave"], 0);
    // The fifth wave, won after four, raises the record from 4 to 5, while currWave stays at the
    // new day's 0.
    EXPECT_EQ(Player()["cloister"]["highWave"], 5);
    EXPECT_EQ(Status(P::ON_PURGATORY_BATTLE_FINISH, {{"id", boss}, {"ratio", 1}, {"reduceHp", 1000}}), 0);
    // The finish takes one ticket and then fills them up again, so five remain.
    EXPECT_EQ(ItemCount(Player(), 10020), 5);
    EXPECT_EQ(EndPvpBattle(temple), 0);
    EXPECT_EQ(Player()["timeTempleInfo"]["trialInfo"][0]["passedWave"], 1);
    EXPECT_EQ(Player()["timeTemplePassedWave"], 0);
}

}  // namespace
}  // namespace lordward::server
