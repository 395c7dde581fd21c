#include <algorithm>

#include "campaign/challenge_test.h"

namespace lordward {
namespace {

constexpr int weakest = 70002;

// The player owns more heroes than the bar shows at once. All but the weakest have fought today, a Sunday,
// when all trials are open.
struct TrialStoryPlay : ChallengeTest {
    TrialStoryPlay()
        : ChallengeTest([](server::Json& player) {
              server::Json hero = player["heroInfo"][0];
              EXPECT_EQ(hero["heroId"], weakest);
              player["heroInfo"] = server::Json::array({hero});
              for (int id = 70020; id < 70033; ++id) {
                  hero["heroId"] = hero["battleSword"] = id;
                  player["heroInfo"].push_back(hero);
                  player["trialStoryUsedHero"].push_back(id);
              }
              const int nextReset = player["nextResetTime"];
              player["nextResetTime"] = nextReset + 7 * 86400;
          }) {
        server.Edit([](server::World& world) {
            while (world.Weekday() != 7) world.clockOffset += 86400;
        });
    }
};

TEST_F(TrialStoryPlay, TheBarOpensWhereSomebodyMayFight) {
    EXPECT_EQ(Play("tap trialLandBtn\nsleep 1\ntap 49\nsleep 1\ntap 0/bg\nsleep 1\ntap battleBtn\n"
                   "wait startBtn 60\nsleep 1\ndrag hero_70002_name @964,395\nsleep 1\n"),
              0);
    server.Edit([](server::World& world) {
        const server::Json& team = world.players.begin()->second["trialStoryTeam"];
        EXPECT_EQ(std::count(team.begin(), team.end(), weakest), 1) << team;
    });
}

}  // namespace
}  // namespace lordward
