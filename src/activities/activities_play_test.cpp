/*
 * Plays scripts of taps against a test server and checks what the client and the server hold
 * afterwards. The fixture prepares a player who has a daily task and a task of the tavern waiting,
 * so each test needs only a few steps.
 */
#include "activities/activity_manager.h"
#include "activities/task_manager.h"
#include "campaign/challenge_test.h"

namespace lordward {
namespace {

struct ActivitiesPlay : ChallengeTest {
    ActivitiesPlay()
        : ChallengeTest([](server::Json& player) {
              // Level 15: the tavern is open.
              player["exp"] = 10500;
              // Changes the entry only if the bag has one; none is added.
              for (server::Json& item : player["bagInfo"]) {
                  if (item["type"] == 10004) item["num"] = 10500;
              }
              player["dailyTaskScore"] = 40;
              player["dailyTaskInfo"] = {{{"taskId", 4}, {"taskValue", 3}}};
              player["barTaskInfo"]["taskList"] = {
                  {{"taskId", 1}, {"finishTime", 0}, {"heroIdList", server::Json::array()}}};
          }) {}
    // Reads the first player in the server's world. The value is copied, so it can be used after
    // Edit has returned.
    server::Json Saved(const char* key) {
        server::Json value;
        server.Edit([&](server::World& world) { value = world.players.begin()->second[key]; });
        return value;
    }
};

TEST_F(ActivitiesPlay, TasksAndTheirBoxesAreTaken) {
    EXPECT_EQ(Play("tap dailyTaskBtn\nwait operateBtn\nsleep 0.5\ntap operateBtn\nwait sureBtn\nsleep 0.5\n"
                   "tap sureBtn\nsleep 0.5\ntap box(Clone)\nwait sureBtn\nsleep 0.5\ntap sureBtn\n"),
              0);
    // The client must know that the reward is taken, and the server must have recorded the box.
    EXPECT_EQ(TaskManager::Instance().GetDailyTaskStateOfTaskId(4), TaskState::GetedReward);
    EXPECT_EQ(Saved("dailyTaskBoxIds"), server::Json::array({101}));
}

// Sent out, back after a while, and paid.
TEST_F(ActivitiesPlay, AHeroSeesToATaskOfTheTavern) {
    EXPECT_EQ(Play("tap pubBtn\nwait showBtn\nsleep 0.5\ntap showBtn\nsleep 0.5\ntap quickBtn\nsleep 0.5\n"
                   "tap quickBtn\nsleep 1\nserver hours 1\nsleep 2\ntap showBtn\nsleep 1\n"),
              0);
    // The player began with a single task, so an empty list shows that it was paid and removed.
    EXPECT_EQ(Saved("barTaskInfo")["taskList"].size(), 0u);
}

}  // namespace
}  // namespace lordward
