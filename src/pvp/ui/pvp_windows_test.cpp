#include <gtest/gtest.h>

#include "engine/core/test_data_folder.h"
#include "foundation/qz_msg_dispatcher.h"
#include "home/play_steps.h"
#include "net/hooks.h"
#include "net/net_receive_manager.h"

namespace lordward {
namespace {

// Plays steps of a new player on the main screen. 0 when all could be done.
int Play(const std::string& steps, const std::function<void()>& prepare = nullptr) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config"});
    server.Start();
    return PlaySteps(server, enterAsNewPlayer + steps, prepare);
}

constexpr const char* end = "wait PvpBattleResultPanel 300\nsleep 1\n";

TEST(PvpWindows, AVictoryBringsItsReward) {
    EXPECT_EQ(Play(std::string("server fight\n") + end +
                   "wait winObj\nwait rewardObj\ntap closeBgBtn\nwait storyBtn 60\n"),
              0);
}

// A battle may come while another one, or its result, is still shown.
TEST(PvpWindows, ABattleIsWatchedAgainAndMakesRoomForTheNext) {
    EXPECT_EQ(Play(std::string("server duel 90110101\nwait killTipController 200\n") + end +
                   "tap rePlayBtn\nwait campBattleControl 9\nsleep 9\n"
                   "server duel 50110101\nwait attackCard 60\n" +
                   end + "wait damageResultController\nserver duel 10110101\nwait attackCard 60\n" + end +
                   "wait singleResultController\ntap closeBgBtn\nwait storyBtn 60\n"),
              0);
}

// Between the two scenes there is no window of a search that the battle could end.
TEST(PvpWindows, ABattleBeginsOnTheWayToTheMainScreen) {
    EXPECT_EQ(Play(std::string("server fight\n") + end + "tap closeBgBtn\nsleep 0.15\nserver fight\n" + end),
              0);
}

constexpr const char* toABattle = "tap storyBtn\nwait 1_1\nsleep 0.5\ntap 1_1\nwait battleBtn\nsleep 0.5\n";

// In that frame the window still gives the field back to the player's own heroes. The client crashed.
TEST(PvpWindows, ABattleBeginsWhileTheLineUpOfAnotherPlayerCloses) {
    constexpr const char* look =
        "tap battleBtn\nwait startBtn 60\nsleep 0.5\ntap embattleRecBtn\nwait lookBtn\nsleep 0.5\n"
        "tap lookBtn\nsleep 0.5\ntap Object/closeBtn\n";
    EXPECT_EQ(Play(std::string(toABattle) + look + "server fight\n" + end), 0);
}

// The player may have asked for one against monsters just before.
TEST(PvpWindows, ABattleGoesOnWhenTheAnswerToAnotherComes) {
    const std::string ask = "server hold 20805\ntap battleBtn\nsleep 0.2\n";
    const std::string askAgain =
        "tap battleBtn\nwait startBtn 60\nsleep 1\ntap startBtn\nwait confirmBtn\nsleep 0.5\ntap confirmBtn\n"
        "wait newMonsterTipWnd\nsleep 0.5\ntap Column/closeBtn\nwait stopBtn\nsleep 3\ntap stopBtn\n"
        "wait resetBtn\nsleep 0.5\nserver hold 20805\ntap resetBtn\nsleep 0.2\n";
    for (const std::string& other : {ask, askAgain}) {
        EXPECT_EQ(Play(toABattle + other + "server fight\nsleep 0.2\nserver release\n" + end), 0);
    }
}

// The explanation of a card holds the battle in which the card was found, and that one alone.
TEST(PvpWindows, ABattleIsntHeldByAWindowOfTheOneThatItReplaces) {
    constexpr const char* explain = "tap battleBtn\nwait startBtn 60\nopen NewBuffCardTipPanel\nsleep 1\n";
    EXPECT_EQ(Play(std::string(toABattle) + explain + "server fight\n" + end), 0);
}

// Such as whether to quit. The question was put away with the windows, and still took all taps.
TEST(PvpWindows, ABattleLeavesAnUrgentQuestionInView) {
    const auto ask = [] { OnMainScene([] { netHooks.showConfirm(nullptr, nullptr, "?"); }); };
    const std::string answer = "wait PvpBattlePanel 60\nsleep 1\ntap dialog/buttons/confirmBtn\n";
    EXPECT_EQ(Play("server fight\n" + answer + end + "tap closeBgBtn\nwait storyBtn 60\n", ask), 0);
}

// Such as one about a reward. It lay over the battle, under the battle's own window, and couldn't be closed.
TEST(PvpWindows, AWindowThatOpensWhileABattleLoadsCanBeClosed) {
    const std::string reward =
        "sleep 0.1\nserver push 50050 [{\"cmd\":50003,\"data\":[{\"type\":10001,\"num\":5}]}]\n";
    const std::string monsters = std::string(toABattle) + "tap battleBtn\n" + reward + "wait startBtn 60\n";
    const std::string players = "server fight\n" + reward + "wait PvpBattlePanel 60\n";
    for (const std::string& battle : {monsters, players}) {
        EXPECT_EQ(Play(battle + "sleep 1\ntap sureBtn\n"), 0);
    }
}

// Such as whether to connect again. It ended with the scene that was being left, and nothing was answered any
// more.
TEST(PvpWindows, AQuestionThatIsAskedOnTheWayBackIsSeenOnTheMainScreen) {
    const auto ask = [] {
        QZMsgDispatcher::RegisterMsg(SceneEvent::BATTLE_FINISH_ENTER,
                                     [] { netHooks.showConfirm(nullptr, nullptr, "?"); });
    };
    EXPECT_EQ(
        Play(std::string("server fight\n") + end + "tap closeBgBtn\nwait storyBtn 60\nwait confirmBtn\n",
             ask),
        0);
}

// Between the two scenes there is no interface. The windows were lost, and the news of the team stopped with
// an error.
TEST(PvpWindows, NewsOnTheWayBackOpenTheirWindowsOnTheMainScreen) {
    const std::string news =
        "sleep 0.15\nserver push 50050 [{\"cmd\":50003,\"data\":[{\"type\":10001,\"num\":5}]}]\n"
        "server push 50050 [{\"cmd\":50009,\"data\":[{\"type\":10004,\"num\":1328000}]}]\n"
        "server push 52001 {\"playId\":90110101,\"members\":[{\"gpId\":\"a\"}],\"position\":[\"a\"]}\n";
    EXPECT_EQ(Play("server fight\n" + (end + ("tap closeBgBtn\n" + news)) +
                   "wait storyBtn 60\nwait RewardTipPanel\nwait PlayerLevelUpPanel\n"),
              0);
}

// The result could no longer be sent, so the client left the battle, and the question with it.
TEST(PvpWindows, ALoginElsewhereIsToldWhileABattleLoads) {
    const auto logInElsewhere = [] {
        QZMsgDispatcher::RegisterMsg(SceneEvent::SCENE_LOAD_OVER, [] {
            NetReceiveManager::Instance().HandleNormalCommand(JsonValue().Add("sc", -3), true);
        });
    };
    EXPECT_EQ(Play("server fight\nwait confirmBtn 60\nsleep 2\ntap confirmBtn\nwait startGameObj 60\n",
                   logInElsewhere),
              0);
}

// He came to the main screen without heroes, as a player of level 1, until he started the program anew.
TEST(PvpWindows, ABattleThatBeginsWhileAPlayerLogsInLeavesHimHisData) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config"});
    server.Start();
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    const std::string login = readNews + "server hold 20002\n" + startGame;
    EXPECT_EQ(PlaySteps(server, login + "sleep 3\nserver fight\nsleep 1\nserver release\nwait storyBtn 60\n"),
              0);
}

}  // namespace
}  // namespace lordward
