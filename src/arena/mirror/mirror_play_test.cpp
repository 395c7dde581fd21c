/*
 * Plays a whole fight against a test server, from saving a line-up to the window with a new
 * title's bonuses.
 */
#include <gtest/gtest.h>

#include "engine/core/test_data_folder.h"
#include "home/play_steps.h"
#include "server/game_server.h"
#include "server/world.h"

namespace lordward {
namespace {

// The fight begins in the window that shows the hero and the mirror image side by side.
TEST(MirrorPlay, WhoWinsANewTitleIsToldWhatItBrings) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    // Needs the player made by the first run. The victory must lift the score from 49 into another
    // title's range, or no bonuses appear.
    server.Edit([](server::World& world) { world.players.begin()->second["mirrorTrialInfo"]["score"] = 49; });
    // The line-up is saved first, since onGame does nothing without one.
    EXPECT_EQ(PlaySteps(server,
                        enterAgain + std::string("open MirrorPanel\nsleep 1\ntap embattleBtn\nsleep 0.5\n"
                                                 "tap oneEmbattleBtn\nsleep 1\ntap saveEmbattleBtn\nsleep 1\n"
                                                 "tap compareBtn\nwait MirrorBattlePanel\nsleep 0.5\n"
                                                 "tap battleBtn#2\nwait rePlayBtn 120\nsleep 1\n"
                                                 "tap closeBgBtn\nwait GrowShowTips 5\n")),
              0);
}

}  // namespace
}  // namespace lordward
