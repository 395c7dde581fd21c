/*
 * Plays the whole client inside the test process and puts process-wide state back between tests.
 * PlaySteps and PlayInWindow both go through Play, which resets the state, writes the steps to a
 * file and hands App::Run a command line. While it runs, callbacks on Steps and Log turn refused
 * server lines and logged errors into test failures. A listener added during static initialization
 * calls FreshStart after each test, which restores the copies that were taken before the first
 * test.
 */
#include "home/play_steps.h"

#include <gmock/gmock.h>
#include <gtest/gtest-spi.h>

#include <fstream>

#include "battle/battle_manager.h"
#include "battle/hooks.h"
#include "battle/ui/view_hooks.h"
#include "battle/units/hero_units.h"
#include "boot/modules/game_module_manager.h"
#include "boot/startup/start_client.h"
#include "config/hooks.h"
#include "config/language_manager.h"
#include "config/stored_file.h"
#include "engine/app/app.h"
#include "engine/app/options.h"
#include "engine/app/steps.h"
#include "engine/core/guard.h"
#include "engine/core/log.h"
#include "engine/core/loop.h"
#include "engine/core/packaged.h"
#include "engine/core/scenes.h"
#include "engine/core/test_data_folder.h"
#include "engine/graphics/text_layout.h"
#include "engine/templates/templates.h"
#include "engine/ui/label.h"
#include "engine/ui/touch.h"
#include "foundation/hooks.h"
#include "foundation/json_utility.h"
#include "foundation/loom.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/singleton_manager.h"
#include "heroes/hooks.h"
#include "net/codes/campaign.h"
#include "net/codes/guild.h"
#include "net/codes/player.h"
#include "net/hooks.h"
#include "net/platform_meta_data.h"
#include "net/spending.h"
#include "publishing/hooks.h"
#include "server/admin.h"
#include "ui/hooks.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {
namespace {

// The state that a program starts with, and that tests may change.
struct Brought {
    PlatformMetaData build = PlatformMetaData::Instance();
    GotoFucManager::Ways ways = GotoFucManager::Registered();
};

// The copy is made on the first call and kept for the rest of the program. That call therefore has
// to come before a test changes either record, which is why the listener makes it at program
// start.
const Brought& AtStart() {
    static const Brought brought;
    return brought;
}

struct FreshStarts : testing::EmptyTestEventListener {
    void OnTestProgramStart(const testing::UnitTest&) override {
        Packaged::SetFolder(SOURCE_DIR "/assets");
        PlatformMetaData::Instance().isOpenGuide = false;  // tests begin without the tutorial
        // Called only to take the copy. It comes after isOpenGuide is switched off, so the value
        // that FreshStart restores is false as well.
        AtStart();
    }
    void OnTestEnd(const testing::TestInfo&) override { FreshStart(); }
};

// The initializer exists for its side effect: the listener is added while globals are set up,
// without a call from a main function. GoogleTest takes ownership of the appended listener and
// deletes it.
[[maybe_unused]] const bool isListening = [] {
    testing::UnitTest::GetInstance()->listeners().Append(new FreshStarts);
    return true;
}();

// A request that takes something from the player's bag must be listed as spending, so that nothing else is
// spent meanwhile. Two requests are excepted: with them the server only settles what was already due.
void CheckSpending(const Params& response) {
    const int code = response[0].As<int>();
    if (IsSpending(code) || code == NetProtocol::ON_PURGATORY_BATTLE_FINISH ||
        code == NetProtocol::ON_SOCIETY_STORY_LOAD_WAREHOUSE)
        return;
    // The reply is searched as text, so the command is found however deeply it is nested. This
    // relies on ToString writing no space after the colon.
    const std::string reduces = "\"cmd\":" + std::to_string(NetCall::ON_BAG_REDUCE);
    const std::string reply = JsonUtility::ToString(response[1].As<JsonValue>());
    EXPECT_EQ(reply.find(reduces), reply.npos) << "request " << code << " is missing in net/spending.cpp";
}

}  // namespace

// Runs before each play as well as after each test. The managers thus keep their data after a play
// until the test ends or plays again, and the tests below read them in that time.
void FreshStart() {
    BattleManager& battle = BattleManager::Instance();
    // Without an agentManager there is no battle to clear, and only the plain fields below are set
    // back.
    if (battle.agentManager) battle.Clear(true);
    battle.SetIsOnBattle(false);
    battle.battleType = BattleType::Main;
    battle.experimentLv = 0;
    battle.pveUseAnger = false;
    HeroUnits::Forget();
    GameModuleManager::GetInstance().Clear();
    LanguageManager::GetInstance().Clear();
    Touch::Reset();
    Loop::Reset();
    Loom::Clear();
    DisposeManagers();
    Templates::Reload();
    QZMsgDispatcher::Clear();
    Log::SetListener(nullptr);
    QZDebug::EnableDebug = false;
    Label::SetTranslate(nullptr);
    TextLayout::SetInk(nullptr);
    AppOptions::Current() = {};
    // Play passes settings such as "isThirdSDK=false" for the build record. Assigning the saved
    // copy keeps the settings of one play from reaching the next.
    PlatformMetaData::Instance() = AtStart().build;
    GotoFucManager::Registered() = AtStart().ways;
    // Fresh hook records also drop functions that a test put in, which may refer to its local
    // variables.
    hooks = {};
    configHooks = {};
    netHooks = {};
    uiHooks = {};
    publishingHooks = {};
    heroHooks = {};
    battleHooks = {};
    battleViewHooks = {};
}

namespace {

int Play(server::GameServer& server, const std::string& steps, const std::function<void()>& prepare,
         std::vector<std::string> settings, bool isInWindow) {
    FreshStart();
    // Greeting windows would cover the buttons that the steps tap.
    GotoFucManager::Registered().greetings.clear();
    const std::string data = DataFolder::Path(), client = data + "/client", file = data + "/steps";
    const std::string assets = SOURCE_DIR "/assets";
    // "quit" is added straight after the steps, so they must end with a line break, or it would
    // join the last step. The temporary stream closes at the end of this statement, so the file is
    // complete before the client reads it.
    std::ofstream(file) << steps << "quit\n";
    std::vector<const char*> arguments = {"lordward",     "--assets", assets.c_str(), "--data",
                                          client.c_str(), "--steps",  file.c_str()};
    if (!isInWindow) arguments.push_back("--headless");
    // The list must be complete before the loop below takes c_str() of its strings, because an
    // insertion can move them and leave the pointers dangling. The defaults go to the front, so a
    // test's own settings follow them on the command line.
    settings.insert(settings.begin(), {"slbLocalPort=" + std::to_string(server.BalancerPort()),
                                       "isThirdSDK=false", "isUseLocalServer=true"});
    for (const std::string& setting : settings) arguments.insert(arguments.end(), {"--set", setting.c_str()});
    Steps::SetServer([&](const std::string& line) { EXPECT_EQ(server::RunAdminLine(server, line), "ok"); });
    Log::SetListener([](Log::Level level, std::string_view line) {
        if (level >= Log::Level::Error) ADD_FAILURE() << line;
    });
    const SavingThread saving;
    // The callback starts the client first. `prepare` comes last, so it finds the client's
    // handlers and hooks in place and can replace them. CheckSpending is registered on each play
    // because FreshStart clears the dispatcher.
    const int result = App::Run(static_cast<int>(arguments.size()), arguments.data(), [&] {
        StartClient();
        QZMsgDispatcher::RegisterMsg(SceneEvent::RESPONSE_EVENT, &CheckSpending);
        if (prepare) prepare();
    });
    // The server callback refers to the caller's `server` and must not outlive this call. The data
    // folder is set back to the test's own because Play derives its paths from it: starting from
    // the client's folder, a second play would use "client/client".
    Log::SetListener(nullptr);
    Steps::SetServer(nullptr);
    DataFolder::Set(data);
    return result;
}

}  // namespace

int PlaySteps(server::GameServer& server, const std::string& steps, const std::function<void()>& prepare,
              const std::vector<std::string>& settings) {
    return Play(server, steps, prepare, settings, false);
}

// Call it from `prepare`, since the FreshStart at the beginning of a play would remove a handler
// registered earlier. The event comes for other scenes too, hence the check of the current one.
void OnMainScene(const std::function<void()>& action) {
    QZMsgDispatcher::RegisterMsg(SceneEvent::START_NEW_SCENE, [action](const Params&) {
        if (Scenes::Current() == KXSceneManager::SCENE_MAIN_SCENE) action();
    });
}

int PlayInWindow(server::GameServer& server, const std::string& steps) {
    // SDL's dummy drivers need neither a display nor a sound device. The variables stay set for
    // the rest of the process.
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    return Play(server, steps, nullptr, {}, true);
}

namespace {

TEST(PlaySteps, AStepThatCantBeDoneHoldsNoLaterBattle) {
    TestDataFolder folder;
    server::GameServer server;
    server.Start();
    EXPECT_EQ(PlaySteps(server, "tap nothing\n"), 1);
    EXPECT_FALSE(BattleManager::Instance().whileAway.IsTaken());
}

TEST(PlaySteps, AnErrorInAHandlerFailsTheTest) {
    TestDataFolder folder;
    server::GameServer server;
    server.Start();
    // The failure is expected, so it is collected here instead of failing this test. The reporter
    // lives only in the inner block, and the assertions after it count as usual.
    testing::TestPartResultArray failures;
    {
        testing::ScopedFakeTestPartResultReporter reporter(
            testing::ScopedFakeTestPartResultReporter::INTERCEPT_ALL_THREADS, &failures);
        // Guard has to turn the exception into a logged error, which Play's log listener then
        // turns into a test failure carrying the same text.
        PlaySteps(server, "sleep 1\n",
                  [] { Guard("OnStart", [] { throw std::runtime_error("a panel without a button"); }); });
    }
    ASSERT_EQ(failures.size(), 1);
    EXPECT_THAT(failures.GetTestPartResult(0).message(), testing::HasSubstr("without a button"));
}

}  // namespace
}  // namespace lordward
