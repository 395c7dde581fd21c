/*
 * Plays whole scenes against a game server started within the test: scripted taps run through
 * PlaySteps, which has to return 0, and then the test looks at the server's world, the client's
 * managers or what a listener has noted. The sleeps and waits in the scripts leave time for
 * answers and animations, so the order and length of the steps are part of what is tested.
 */
#include <gtest/gtest.h>

#include "engine/core/boxed.h"
#include "engine/core/test_data_folder.h"
#include "foundation/json_value.h"
#include "foundation/qz_msg_dispatcher.h"
#include "heroes/hero_manager.h"
#include "home/play_steps.h"
#include "server/requests/shop/winners.h"
#include "shop/wheel/luckey_turntable_manager.h"
#include "shop/wheel/luckey_turntable_panel.h"
#include "ui/panels/ui_manager.h"
#include "ui/rewards/reward_tip.h"

namespace lordward {
namespace {

// Ten turns are paid once, whatever else the player taps while the wheel turns. The wheel stops on a won
// prize, and the turns open a box.
TEST(LuckeyTurntable, TenTurnsArePaidOnce) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    std::string steps = enterAsNewPlayer;
    // The tap on oneBtn comes half a second after the one on tenBtn, well within the 4.1 seconds
    // from the start of the spin to the reward. If it got through, drawCount would be 11.
    steps +=
        "tap festivalBtn\nsleep 0.5\ntap luckTurntableBtn\nwait tenBtn\nsleep 0.5\ntap tenBtn\nsleep "
        "0.5\ntap oneBtn\n";
    steps += "wait RewardTipPanel 10\nsleep 0.5\ntap sureBtn\nsleep 0.3\n";
    steps += "tap boxParent/box(Clone)\nsleep 1\n";
    ASSERT_EQ(PlaySteps(server, steps), 0);
    server.Edit(
        [](server::World& world) { EXPECT_EQ(world.players.begin()->second["turntable"]["drawCount"], 10); });
    // Asks the client's own list, so the answer for the box must have come back as well.
    EXPECT_TRUE(LuckeyTurntableManager::Instance().IsRecvBoxReward(401));
}

// The new hero isn't shown before the player sees where the wheel has stopped.
TEST(LuckeyTurntable, AHeroComesAfterTheWheelHasStopped) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    std::vector<bool> isPrizeShown;
    const auto listen = [&] {
        HeroManager::Instance().newHeroDel.Set([&](int, bool) {
            // Notes for each new hero whether the topmost window is the reward tip at that moment.
            isPrizeShown.push_back(dynamic_cast<RewardTip*>(UIManager::GetInstance().PeakUIComponent()));
        });
    };
    std::string steps = enterAsNewPlayer;
    steps += "open ActivityLuckeyTurntablePanel\nwait oneBtn\nsleep 0.5\ntap oneBtn\nsleep 1\n";
    // The hero arrives about a second after the tap, while the wheel still turns, so the panel's
    // Hold rule has to keep it back.
    steps += "server push 50302 {\"heroId\":70006,\"level\":1}\n";
    steps += "wait RewardTipPanel 10\nsleep 1\ntap sureBtn\nsleep 0.5\n";
    ASSERT_EQ(PlaySteps(server, steps, listen), 0);
    // One entry and it is true: a hero shown too early would add false, and one shown twice a
    // second entry.
    EXPECT_EQ(isPrizeShown, std::vector{true});
}

// The answer to a turn takes its time, and meanwhile the player taps the other wheel's tab.
TEST(LuckeyTurntable, TheWheelThatWasPaidForTurns) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    int tab = TabStrip::none;
    const auto listen = [&tab] {
        // The log is asked for when the window opens and again after the reward, so `tab` ends up
        // with the choice at the last of these events.
        QZMsgDispatcher::RegisterMsg(SceneEvent::UPDATE_TURNTABLE_LOG, [&tab] {
            auto* window = UIManager::GetInstance().GetUIComponentByName(LuckeyTurntablePanel::PATH);
            tab = dynamic_cast<LuckeyTurntablePanel&>(*window).tabs->Chosen();
        });
    };
    std::string steps = enterAsNewPlayer;
    steps += "open ActivityLuckeyTurntablePanel\nwait oneBtn\nsleep 0.5\nserver hold 24202\n";
    // The second tap falls between request and answer. isTurning_ isn't set yet, so only the mask
    // of the request keeps the tab where it is.
    steps += "tap oneBtn\nsleep 0.2\ntap @115,228\nsleep 0.1\nserver release\n";
    steps += "wait RewardTipPanel 10\nsleep 0.5\n";
    ASSERT_EQ(PlaySteps(server, steps, listen), 0);
    // Tab 0 is the normal wheel, on which the window opens and the turn was paid.
    EXPECT_EQ(tab, 0);
}

TEST(DiamondTurntable, TellsWhoHasWon) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config", .veterans = true});
    server.Start();
    std::string winner;
    const auto listen = [&winner] {
        QZMsgDispatcher::RegisterMsg(SceneEvent::UPDATE_TURNTABLE_LOG, [&winner](const Params& params) {
            winner = params.at(0).As<JsonValue>().Get(0).Get("name").GetString();
        });
    };
    // The first run only brings the player into the game. The winner is then written into the
    // server's world, and the second run enters again and opens the window with the listener in
    // place.
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    server.Edit([](server::World& world) {
        constexpr auto wheel = static_cast<std::size_t>(server::Game::GemWheel);
        // Replaces the wheel's whole list, so this winner is entry 0, the one that the listener
        // reads.
        world.winners[wheel] = {{{"name", "Ann"}, {"type", 10000}, {"num", 50}}};
    });
    ASSERT_EQ(
        PlaySteps(server, enterAgain + std::string("open ActivityDiamondTurntablePanel\nsleep 1\n"), listen),
        0);
    EXPECT_EQ(winner, "Ann");
}

}  // namespace
}  // namespace lordward
