#include "game_config_function.pb.h"
#include "home/player_level_up_controller.h"
#include "net/socket_io_manager.h"
#include "player/player_test.h"

namespace lordward {
namespace {

struct LevelUpWindowTest : PlayerTest {
    LevelUpWindowTest() {
        SceneObject::Create("net")->Add<SocketIOManager>();
        GiveTable<GameConfigFunction>(
            "root { id: 5 openLevel: 10 functionName: 'a' functionIcon: 'fun_5' }"
            "root { id: 6 openLevel: 12 functionName: 'b' functionIcon: 'fun_6' }");
        LoadTables();
        GotoFucManager::Register(5, [](const auto&) { ++opened; });
        GotoFucManager::Register(6, [](const auto&) { ++opened; });
        opened = 0;
        Login(FormatText(R"({{"exp":{0}}})", Tables().GetExpByLevelAnd(10, PlayerLevels::PlayerLevel)));
    }
    static inline int opened = 0;
};

TEST_F(LevelUpWindowTest, TellsWhatOpensAndLeadsThere) {
    auto* panel = PlayerLevelUpController::Create(10, 9);
    Run(0.5f);
    EXPECT_TRUE(panel->openFuns[0]->unlockObj->IsActive());
    EXPECT_FALSE(panel->openFuns[1]->unlockObj->IsActive());
    EXPECT_EQ(panel->openFuns[1]->funIcon->SpriteName(), "fun_6");
    EXPECT_EQ(panel->openFuns[2]->funIcon->SpriteName(), "fun_0") << "nothing is left to come";

    Tap(panel->openFuns[1]->Owner());
    EXPECT_TRUE(panel->IsClosed());
    EXPECT_EQ(opened, 0) << "it isn't open yet";
    panel = PlayerLevelUpController::Create(10, 9);
    Run(0.5f);
    Tap(panel->openFuns[0]->Owner());
    EXPECT_EQ(opened, 1);
    EXPECT_TRUE(panel->IsClosed());
}

}  // namespace
}  // namespace lordward
