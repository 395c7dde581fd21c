// The client in a real window, as a player without a graphics card has it.
#include <gtest/gtest.h>

#include "engine/core/test_data_folder.h"
#include "home/play_steps.h"

namespace lordward {
namespace {

// The pictures fill several texture pages.
TEST(PlayInWindow, ItShowsWhatHasTheLargestPictures) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    EXPECT_EQ(PlayInWindow(server, std::string(enterAsNewPlayer) + R"(
server push 50302 {"heroId":70003}
wait NewHeroPanel
sleep 0.7
tap NewHeroPanel/maskBg
server push 50050 [{"cmd":50009,"data":[{"type":10004,"num":1328000}]}]
wait PlayerLevelUpPanel
sleep 0.7
open SecretHuntTreasurePanel
sleep 0.7
open WorldBossPanel
sleep 0.7
server fight
wait attackCard 60
sleep 1
)"),
              0);
}

}  // namespace
}  // namespace lordward
