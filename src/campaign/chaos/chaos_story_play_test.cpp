/*
 * Plays the chaos story through its buttons: each script taps them by name against a test server,
 * and passes if Play returns 0. The fixture and some tests edit the server's records before the
 * script runs, so a script starts from known progress.
 */
#include "campaign/challenge_test.h"

namespace lordward {
namespace {

struct ChaosStoryPlay : ChallengeTest {
    ChaosStoryPlay()
        : ChallengeTest([](server::Json& player) {
              const server::Json won = {
                  {{"id", 1}, {"star", 3}}, {{"id", 2}, {"star", 3}}, {{"id", 3}, {"star", 3}}};
              // The panel refuses to open while level 1 is locked, so the campaign has to be won
              // this far.
              for (int chapter : {1101, 1102}) {
                  player["chapterInfo"].push_back(
                      {{"chapterId", chapter}, {"waves", won}, {"recvInfo", server::Json::array()}});
              }
              constexpr int experience = 10004, ofLevelEleven = 2600;
              for (server::Json& item : player["bagInfo"]) {
                  // Experience stands both in the bag and in the player's own field; one
                  // assignment keeps them equal.
                  if (item["type"] == experience) item["num"] = player["exp"] = ofLevelEleven;
              }
          }) {}
};

TEST_F(ChaosStoryPlay, ABattleBeginsAgainFromThePause) {
    // After the reset, startBtn must come back: the battle is at its beginning again, not merely
    // resumed.
    EXPECT_EQ(Play("tap storyBtn\nsleep 0.5\ntap chaosStoryBtn\nsleep 0.5\ntap fightBtn\nwait startBtn 60\n"
                   "sleep 0.5\ntap startBtn\nsleep 0.5\ntap confirmBtn\nwait stopBtn 10\nsleep 2\n"
                   "tap stopBtn\nsleep 0.5\ntap resetBtn\nwait startBtn 20\n"),
              0);
}

TEST_F(ChaosStoryPlay, AFightWhosePlaceADuelTookCanBeFoughtAfterwards) {
    // The hold has to be in place before fightBtn is tapped, and the server's fight follows
    // straight after the release, so that the two meet. The last tap proves that the button still
    // leads to a battle.
    EXPECT_EQ(Play("tap storyBtn\nsleep 0.5\ntap chaosStoryBtn\nsleep 0.5\nserver hold 24874\ntap fightBtn\n"
                   "sleep 0.5\nserver release\nserver fight\nwait PvpBattleResultPanel 300\nsleep 1\n"
                   "tap closeBgBtn\nsleep 1\ntap fightBtn\nwait startBtn 20\n"),
              0);
}

TEST_F(ChaosStoryPlay, WhoStaysBeyondMidnightCanFightAgain) {
    server.Edit([](server::World& world) {
        // Three fights are counted and none is bought. The panel is already open when the server's
        // day turns, so the fight has to work without opening it again.
        world.players.begin()->second["chaoticDailyCountInfo"] = {
            {{"id", 1}, {"parentId", 1001}, {"count", 3}, {"buy", 0}}};
    });
    EXPECT_EQ(Play("tap storyBtn\nsleep 0.5\ntap chaosStoryBtn\nsleep 0.5\nserver day\nsleep 2\n"
                   "tap fightBtn\nwait startBtn 60\n"),
              0);
}

// Of the waves, only the first one can be swept.
TEST_F(ChaosStoryPlay, TheChosenBattleStaysChosenWhenSomethingChanges) {
    server.Edit([](server::World& world) {
        // Wave 1 is passed, so the panel opens with wave 2 chosen. The script goes back to wave 1;
        // if the new day moved the choice on to wave 2 again, the sweep would be refused for want
        // of a star.
        world.players.begin()->second["chaoticRealmInfo"] = {
            {{"chapterId", 1001}, {"waves", {{{"id", 1}, {"star", 3}, {"fp", 0}}}}}};
    });
    EXPECT_EQ(Play("tap storyBtn\nsleep 0.5\ntap chaosStoryBtn\nsleep 0.5\ntap chaosWave_0\nserver day\n"
                   "sleep 2\ntap sweepBtn\nwait StorySweepResultPanel\n"),
              0);
}

}  // namespace
}  // namespace lordward
