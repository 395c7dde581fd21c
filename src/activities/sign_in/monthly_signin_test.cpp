/*
 * Plays a client against a test server to check that a gift can be claimed again once the day
 * changes after 30 signed days.
 */
#include <gtest/gtest.h>

#include "engine/core/test_data_folder.h"
#include "home/play_steps.h"

namespace lordward {
namespace {

TEST(MonthlySignin, ANewMonthBeginsWithItsFirstDay) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    // With today's mark already set, no gift is due until the "server day" step.
    server.Edit([](server::World& world) {
        world.players.begin()->second.update({{"monthlySigninDays", 30}, {"monthlySigninToday", 1}});
    });
    EXPECT_EQ(
        PlaySteps(server, enterAgain + "open WelfareBasePanel\nsleep 1\nserver day\nsleep 2\ntap claimBtn\n"
                                       "wait sureBtn\n"),
        0);
}

}  // namespace
}  // namespace lordward
