/*
 * Plays a script of panel steps against a game server started inside the test, and expects the
 * whole run to end with 0.
 */
#include <gtest/gtest.h>

#include "engine/core/test_data_folder.h"
#include "home/play_steps.h"

namespace lordward {
namespace {

TEST(SevenSignIn, ATapOnTheDayTakesItsGift) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    EXPECT_EQ(
        PlaySteps(server, enterAsNewPlayer + "open SevenSignInPanel\nsleep 1\ntap day_0\nwait signedObj 5\n"),
        0);
}

}  // namespace
}  // namespace lordward
