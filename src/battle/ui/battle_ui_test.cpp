// Story battles as a player fights them: against the stand-in server, from the main screen to the result.
#include <gtest/gtest.h>

#include <fstream>

#include "battle/battle_manager.h"
#include "battle/battle_world.h"
#include "battle/modes/mode_hooks.h"
#include "boot/startup/start_client.h"
#include "config/hooks.h"
#include "foundation/hooks.h"
#include "engine/app/app.h"
#include "engine/app/options.h"
#include "engine/core/test_data_folder.h"
#include "net/hooks.h"
#include "player/player_info.h"
#include "server/game_server.h"
#include "story_chapter_wave_entity.pb.h"
#include "ui/hooks.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {
namespace {

const StoryChapterWaveEntity* wave = nullptr;

// In place of the skills that have no action yet.
void FillInSkills() {
    for (int kind = 0; kind <= SkillDamageType::HERO_DROP_FIGHT; ++kind) {
        if (ActionTypes::Create(kind)) continue;
        ActionTypes::Register(
            {kind}, []() -> std::unique_ptr<ActionBase> { return std::make_unique<StrikeAtOnce>(); });
    }
}

// In place of the campaign: its button leads into the first battle.
void StartWithStory() {
    StartClient();
    FillInSkills();
    modeHooks.story.wave = [] { return wave; };
    modeHooks.story.setWave = [](const StoryChapterWaveEntity& next) { wave = &next; };
    GotoFucManager::Register(WndType::Copy, [](const GotoFucManager::Values&) {
        if (getenv("LEVEL")) PlayerInfo::Instance().SetLevel(atoi(getenv("LEVEL")));
        const char* name = getenv("WAVE");
        wave = MonsterManager::Instance().GetChapWaveConfigById(name ? name : "1_1101");
        BattleManager::Instance().battleType = BattleType::PveInstance;
        BattleMode::Current().Reset();
    });
}

int Play(const std::string& steps) {
    TestDataFolder folder;
    server::GameServer server;
    server.Start();
    const std::string file = DataFolder::Path() + "/steps", assets = SOURCE_DIR "/assets";
    std::ofstream(file) << "wait quickGameBtn 30\nsleep 0.5\ntap quickGameBtn\n"
                           "wait startGameObj 30\nsleep 0.5\ntap startGameObj\n"
                           "wait enterGameBtn 60\nsleep 0.5\ntap enterGameBtn\n"
                           "wait storyBtn 60\nsleep 0.5\ntap storyBtn\nwait startBtn 60\nsleep 1\n"
                        << steps << "quit\n";
    const std::string port = "slbLocalPort=" + std::to_string(server.BalancerPort());
    const std::string data = DataFolder::Path() + "/client";
    const char* arguments[] = {"lordward",   "--headless", "--assets",   assets.c_str(), "--data",
                               data.c_str(), "--set",      port.c_str(), "--steps",      file.c_str(),
                               "--set", getenv("LNG") ? getenv("LNG") : "language=10", "--size", getenv("SIZE") ? getenv("SIZE") : "1280x720"};
    const int result = App::Run(std::size(arguments), arguments, &StartWithStory);
    hooks = {};
    configHooks = {};
    netHooks = {};
    uiHooks = {};
    battleHooks = {};
    modeHooks = {};
    AppOptions::Current() = {};
    return result;
}

TEST(BattleWindows, Scratch) {
    std::ifstream in("/tmp/bui/steps");
    std::string steps((std::istreambuf_iterator<char>(in)), {});
    EXPECT_EQ(Play(steps), 0);
}

TEST(BattleWindows, AStoryBattleIsWon) { EXPECT_EQ(Play("drag hero_70003_name 1\nsleep 1\n"), 0); }

}  // namespace
}  // namespace lordward
