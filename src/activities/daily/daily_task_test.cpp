/*
 * Plays a scripted session against a local server to check how the task list behaves when the
 * player returns to it.
 */
#include <gtest/gtest.h>

#include "engine/core/test_data_folder.h"
#include "home/play_steps.h"

namespace lordward {
namespace {

TEST(DailyTasks, WhoComesBackFromOneFindsHisPlaceOrWhatHeHasDone) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    // After the smithy is closed, row 11 must still be within reach. Sending a message then
    // completes a task, and the last tap expects its reward button in row 0, at the top.
    EXPECT_EQ(PlaySteps(server, enterAsNewPlayer + "tap dailyTaskBtn\nsleep 1\nwheel @700,400 -5\nsleep 1\n"
                                                   "tap taskGrid/12/Object/goBtn\nsleep 1\n"
                                                   "tap SmithyPanel/WndPanel/corner/closeBtn\nsleep 1\n"
                                                   "tap taskGrid/11/Object/goBtn\nsleep 1\n"
                                                   "type inputCtr \"Hello\" [3]\ntap sendBtn\nsleep 1\n"
                                                   "tap closeBtn#2\nsleep 1\n"
                                                   "tap taskGrid/0/Object/operateBtn\n"),
              0);
}

}  // namespace
}  // namespace lordward
