// Story battles as a player fights them: against the stand-in server, from the main screen to the result.
#include <gtest/gtest.h>

#include "battle/battle_manager.h"
#include "battle/map/game_mgr.h"
#include "battle/modes/battle_mode.h"
#include "battle/ui/window/fight_wnd.h"
#include "battle/units/agent_hero.h"
#include "battle/waves/monster_manager.h"
#include "campaign/story/story_manager.h"
#include "config/global_config.h"
#include "engine/core/test_data_folder.h"
#include "engine/ui/touch.h"
#include "foundation/qz_msg_dispatcher.h"
#include "home/play_steps.h"
#include "net/codes/arena.h"
#include "net/net_cmd_manager.h"
#include "story_chapter_wave_entity.pb.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {
namespace {

// Stands in for the campaign, whose button leads into this wave's battle.
const char* firstWave = nullptr;
std::vector<int> lineUp;  // the line-up at the start of the fight

void OnFightBegins() {
    lineUp = GameMgr::Instance()->battleHeros;
    BattleManager::Instance().SetBattleTimeScale(6);
}

// The bar isn't filled while a hero is dragged: it would show that hero, too.
void OnBarIsFilled() { EXPECT_FALSE(Touch::Input().pointer.held); }

void StandInForCampaign() {
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_HERO_EMBATTLE, Bind<&OnBarIsFilled>());
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_BATTLE_START, Bind<&OnFightBegins>());
    GotoFucManager::Register(WndType::Copy, [](const GotoFucManager::Values&) {
        StoryManager::Instance().battleStoryChapterWaveEntity =
            MonsterManager::Instance().GetChapWaveConfigById(firstWave);
        BattleManager::Instance().battleType = BattleType::PveInstance;
        BattleMode::Current().Reset();
        GlobalConfig& settings = GlobalConfig::Instance();
        settings.isOpenPveAutoStartBattleConfig = true;
        settings.pveAutoStartBattleLevel = 1;
    });
}

// Plays the steps of a new player who enters a battle. 0 when all could be done.
int Play(const char* firstWaveId, const std::string& steps, void (*alsoPrepare)() = nullptr) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config"});
    server.Start();
    firstWave = firstWaveId;
    // As a veteran, the player may fight everywhere.
    const auto openAll = [&] { server.Edit([](server::World& world) { world.options.veterans = true; }); };
    const auto prepare = [&] {
        StandInForCampaign();
        OnMainScene(openAll);
        if (alsoPrepare) alsoPrepare();
    };
    return PlaySteps(server, enterAsNewPlayer + ("tap storyBtn\nwait startBtn 60\nsleep 0.5\n" + steps),
                     prepare);
}

constexpr const char* begin =
    "tap startBtn\nwait confirmBtn\nsleep 0.5\ntap confirmBtn\n"
    "wait newMonsterTipWnd\nsleep 0.5\ntap closeBtn\nwait stopBtn\n";

TEST(BattleWindows, AStoryBattleIsWon) {
    // Two heroes join the one on the field, and change places. One hero is touched twice before the bar is
    // back.
    const std::string steps = std::string(
                                  "drag hero_70003_name 1\nsleep 0.5\ndrag hero_70005_name 2\nsleep 0.5\n"
                                  "drag 1 2\nsleep 0.5\npress 1\nrelease\npress 1\nsleep 0.5\nrelease\n") +
                              begin +
                              "wait winWnd 200\nwait star_2\nwait RewardItem\ntap goOnBtn\n"
                              "wait topContainer 30\nsleep 0.5\ntap quitBattleBtn\nwait storyBtn 30\n";
    EXPECT_EQ(Play("1_1101", steps), 0);
    EXPECT_EQ(lineUp, (std::vector{70002, 70005, 70003, 0, 0, 0}));
    EXPECT_EQ(StoryManager::Instance().battleStoryChapterWaveEntity->Id(), 2) << "the next one followed";
}

TEST(BattleWindows, AStoryBattleIsLost) {
    const std::string steps =
        std::string(begin) + "wait loseWnd 200\nsleep 0.5\ntap loseWnd/quitGameBtn\nwait storyBtn 30\n";
    EXPECT_EQ(Play("3_1102", steps), 0);
}

// The helper isn't seen until then, and takes no tower base from the player's own heroes.
TEST(BattleWindows, SomebodyComesToHelp) {
    const char* untilHeIsThere =
        "tap startBtn\nwait confirmBtn\nsleep 0.5\ntap confirmBtn\nwait stopBtn\nsleep 5\n";
    EXPECT_EQ(Play("5_1102", untilHeIsThere), 0);
    const auto& helper = BattleManager::Instance().instacneAssistHero;
    ASSERT_TRUE(helper);
    EXPECT_TRUE(helper->useSuperSkill) << "his big skill can be aimed";
    EXPECT_EQ(lineUp.back(), 0);
}

// At midnight, for one, a start can be refused.
TEST(BattleWindows, AStartThatNobodyTappedForIsTriedAgain) {
    const std::string steps =
        "sleep 1\nserver misbehave 20801 status=5022 times=1\n"
        "drag hero_70003_name 1\nsleep 0.5\ndrag hero_70005_name 2\nsleep 0.5\ndrag hero_70009_name 3\n"
        "wait newMonsterTipWnd 60\n";
    EXPECT_EQ(Play("1_1101", steps), 0);
}

// Such as a battle between players, whose push comes in the same frame as the answer.
TEST(BattleWindows, AStartIsForgottenOnceTheBattleIsOver) {
    const auto leave = [] {
        NetCmdManager::Register(NetCall::ON_LOAD_PVP_BATTLE_INFO, [](const JsonValue&) {
            if (FightWnd::Instance()) FightWnd::Instance()->OnBack();
        });
    };
    const char* start = "tap startBtn\nwait confirmBtn\nsleep 0.5\ntap confirmBtn\nwait storyBtn 30\n";
    EXPECT_EQ(Play("1_1101", start, leave), 0);
}

TEST(BattleWindows, ARefusedRestartLeadsBack) {
    const std::string steps =
        std::string(begin) +
        "sleep 3\ntap stopBtn\nwait resetBtn\nsleep 0.5\nserver misbehave 20805 status=5022\n"
        "tap resetBtn\nwait storyBtn 30\n";
    EXPECT_EQ(Play("1_1101", steps), 0);
}

}  // namespace
}  // namespace lordward
