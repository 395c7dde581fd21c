/*
 * Checks the level-up window alone and at the end of a real battle. The fixture sets up two
 * functions around level 10 and counts how often one is opened. The other test plays the client
 * twice against one server: first to create a player, then to win the level and leave for the map
 * through the window.
 */
#include "battle/battle_manager.h"
#include "game_config_function.pb.h"
#include "home/play_steps.h"
#include "home/player_level_up_controller.h"
#include "net/socket_io_manager.h"
#include "player/player_test.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {
namespace {

// Function 5 opens at level 10 and function 6 at level 12. The login gives exactly the experience
// at which level 10 begins, so the first is open and the second still to come.
struct LevelUpWindowTest : PlayerTest {
    LevelUpWindowTest() {
        SceneObject::Create("net")->Add<SocketIOManager>();
        SceneObject::Create("scenes")->Add<KXSceneManager>();
        GiveTable<GameConfigFunction>(
            "root { id: 5 openLevel: 10 functionName: 'a' functionIcon: 'fun_5' }"
            "root { id: 6 openLevel: 12 functionName: 'b' functionIcon: 'fun_6' }");
        LoadTables();
        GotoFucManager::Register(5, [](const auto&) { ++opened; });
        GotoFucManager::Register(6, [](const auto&) { ++opened; });
        opened = 0;
        Login(FormatText(R"({{"exp":{0}}})", Tables().GetExpByLevelAnd(10, PlayerLevels::PlayerLevel)));
    }
    // Static, so that the registered functions can count without capturing the fixture. It
    // outlives a single test, hence the reset in the constructor.
    static inline int opened = 0;
};

TEST_F(LevelUpWindowTest, TellsWhatOpensAndLeadsThere) {
    auto* panel = PlayerLevelUpController::Create(10, 9);
    Run(1.5f);
    EXPECT_TRUE(panel->openFuns[0]->unlockObj->IsActive());
    EXPECT_FALSE(panel->openFuns[1]->unlockObj->IsActive());
    EXPECT_EQ(panel->openFuns[1]->funIcon->SpriteName(), "fun_6");
    EXPECT_EQ(panel->openFuns[2]->funIcon->SpriteName(), "fun_0") << "nothing is left to come";

    // A tap on a closed function still ends the window but leads nowhere, so a second window is
    // needed to try the open one.
    Tap(panel->openFuns[1]->Owner());
    EXPECT_TRUE(panel->IsClosed());
    EXPECT_EQ(opened, 0) << "it isn't open yet";
    panel = PlayerLevelUpController::Create(10, 9);
    Run(1.5f);
    Tap(panel->openFuns[0]->Owner());
    EXPECT_EQ(opened, 1);
    EXPECT_TRUE(panel->IsClosed());
}

// The window lies over the result of the battle that has brought the level, and the result lies over the
// campaign's map: going to the map must not open a second one.
constexpr const char* winALevel = R"(
tap storyBtn
wait 1_1
sleep 0.5
tap 1_1
wait battleBtn
sleep 0.5
tap battleBtn
wait startBtn 60
sleep 0.5
drag hero_70009_name 1
sleep 0.5
drag hero_70003_name 2
sleep 0.5
drag hero_70005_name 3
sleep 0.5
tap startBtn
wait newMonsterTipWnd
sleep 0.5
tap Column/closeBtn
wait PlayerLevelUpPanel 200
sleep 1.5
tap openFuns_1
wait StoryMapPanel 30
sleep 2
tap StoryMapPanel/WndPanel/corner/closeBtn
sleep 2
tap storyBtn
)";

TEST(LevelUp, LeadsOutOfABattle) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config"});
    server.Start();
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    // The server keeps the player between the two plays, and the edit needs the one that the first
    // play created. The experience stands both in the player's record and as an item in the bag,
    // so both get the same 99, and the battle's reward brings the level.
    server.Edit([](server::World& world) {
        server::Json& player = world.players.begin()->second;
        constexpr int shortOfTheNextLevel = 99;
        player["exp"] = shortOfTheNextLevel;
        for (server::Json& item : player["bagInfo"]) {
            if (item["type"] == int(KnapsackType::PlayerExp)) item["num"] = shortOfTheNextLevel;
        }
    });
    // Has to be passed as `prepare`, because each play begins by clearing the handlers. Battles
    // then run at six times their speed, which shortens the wait for the result.
    const auto fightFast = [] {
        QZMsgDispatcher::RegisterMsg(SceneEvent::ON_BATTLE_START,
                                     [](const Params&) { BattleManager::Instance().SetBattleTimeScale(6); });
    };
    EXPECT_EQ(PlaySteps(server, std::string(enterAgain) + winALevel, fightFast), 0);
}

}  // namespace
}  // namespace lordward
