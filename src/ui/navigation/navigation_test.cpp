/*
 * Exercises navigation against the loaded config tables, with openers that only record the number
 * and values they receive. The fixture starts the manager anew for each test, sets the player's
 * level through a hook and counts the callbacks. Tips are read from the scene and removed, so each
 * check sees only what the last step caused.
 */
#include "config/language_manager.h"
#include "config/language_tool.h"
#include "config/vorn_data_config_manager.h"
#include "function_entity.pb.h"
#include "ui/interface_test.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

struct NavigationTest : InterfaceTest {
    static inline int level = 1;
    // Static because the recording openers sit in the static registry and hold no pointer to a
    // fixture. The constructor empties it for each test.
    static inline std::vector<std::pair<int, std::vector<int>>> opened;
    GotoFucManager& manager = GotoFucManager::Instance();
    int callbacks = 0;

    NavigationTest() {
        VornDataConfigManager::GetInstance().Init();
        LanguageManager::GetInstance().SetLanguage("_en");
        LanguageManager::GetInstance().Init();
        // Reads the static level at each call, so a test can change the level halfway through.
        uiHooks.playerLevel = [] { return level; };
        level = 90;
        opened.clear();
        manager.Init();
        // The callback points at this fixture, so the manager must not outlive it; the destructor
        // disposes of the manager.
        manager.RegisterCallback(Bind<&NavigationTest::OnNavigated>(this));
    }
    ~NavigationTest() override {
        GotoFucManager::Dispose();
        WeakTipCtrl::Clear();
        LanguageManager::GetInstance().SetLanguage("_zh");
    }
    void OnNavigated() { ++callbacks; }

    static void Register(int id, GotoFucManager::Opened result = GotoFucManager::Opened::Window) {
        GotoFucManager::Register(id, [=](const GotoFucManager::Values& values) {
            opened.emplace_back(id, values);
            return result;
        });
    }
    // The text of the tip that pops up, or an empty one.
    static std::string Tip() {
        auto* tip = Scenes::FindComponent<WeakTipCtrl>();
        if (!tip) return "";
        std::string text = tip->contentLab->Text();
        // Removed at once, so the next call doesn't read the same tip again.
        tip->Owner()->DestroyNow();
        return text;
    }
};

TEST_F(NavigationTest, ALockedFunctionTellsItsLevel) {
    Register(WndType::Pyx);
    const int openLevel = manager.GetFunctionConfigOfId(WndType::Pyx)->OpenLevel();
    // One level short must be refused, while exactly the opening level, further down, must pass.
    level = openLevel - 1;
    EXPECT_FALSE(manager.IsLevelFull(WndType::Pyx, false));
    EXPECT_EQ(Tip(), "");
    EXPECT_FALSE(manager.GotoFunctionOfId(WndType::Pyx));
    // The leading space keeps a level such as 5 from matching the end of 15.
    EXPECT_NE(Tip().find(" " + std::to_string(openLevel)), std::string::npos);
    EXPECT_FALSE(manager.GotoFunctionOfId(12345));
    EXPECT_EQ(Tip(), LanguageTool::GetText("not_open_for_now"));
    level = openLevel;
    EXPECT_TRUE(manager.GotoFunctionOfId(WndType::Pyx));
    EXPECT_EQ(opened.size(), 1);
    EXPECT_EQ(callbacks, 1);
}

TEST_F(NavigationTest, WindowsGetTheValuesThatTheCallerLeavesOut) {
    for (int id : {WndType::Rank, WndType::BlackMark, WndType::SummonAltar, WndType::Shop}) Register(id);
    // Rank takes {7} only when nothing is given. BlackMark raises 0 to its smallest value 1,
    // SummonAltar's fixed {0} replaces the 5, and VipPanel arrives at Shop with 2, the number of
    // VIPDetail.
    manager.GotoFunctionOfId(WndType::Rank);
    manager.GotoFunctionOfId(WndType::Rank, {2});
    manager.GotoFunctionOfId(WndType::BlackMark, {0});
    manager.GotoFunctionOfId(WndType::SummonAltar, {5});
    manager.GotoFunctionOfId(WndType::VipPanel);
    using Opened = std::pair<int, std::vector<int>>;
    EXPECT_EQ(opened, (std::vector<Opened>{{WndType::Rank, {7}},
                                           {WndType::Rank, {2}},
                                           {WndType::BlackMark, {1}},
                                           {WndType::SummonAltar, {0}},
                                           {WndType::Shop, {2}}}));
}

TEST_F(NavigationTest, WhatIsNotBuiltSaysSoAndWhatOpensNothingPasses) {
    // An unknown function and a window without an opener give the same tip.
    constexpr int kNobodys = 99999;
    EXPECT_FALSE(manager.GotoFunctionOfId(kNobodys));
    EXPECT_EQ(Tip(), LanguageTool::GetText("not_open_for_now"));
    Register(WndType::Hero, GotoFucManager::Opened::Aside);
    // Aside returns true, yet the callback count stays at 0.
    EXPECT_TRUE(manager.GotoFunctionOfId(WndType::Hero, {5}));
    EXPECT_EQ(callbacks, 0);
    // There is no window to open here, but the navigation still succeeds and is counted.
    EXPECT_TRUE(manager.GotoFunctionOfId(WndType::Monster));
    EXPECT_EQ(callbacks, 1);
    // This check reads the first value without testing the size, so it must not be called with an
    // empty list.
    GotoFucManager::RegisterCheck(WndType::Hero, [](const auto& values, bool) { return values[0] == 5; });
    EXPECT_TRUE(manager.IsOpenFull(WndType::Hero, {5}, false));
    EXPECT_FALSE(manager.IsOpenFull(WndType::Hero, {6}, false));
}

// A function that is only an ability, such as runes, leads to the window in which it is used, with the values
// of that window.
TEST_F(NavigationTest, AFunctionWithoutAWindowLeadsToAnothers) {
    Register(WndType::Hero);
    Register(WndType::Copy);
    // The 7 is lost because Rune is resolved through its config row, which leads to Hero without
    // values. Copy_2 instead gets its {2} from the fixed entry in the table.
    EXPECT_TRUE(manager.GotoFunctionOfId(WndType::Rune, {7}));
    EXPECT_TRUE(manager.GotoFunctionOfId(WndType::MopUup));
    EXPECT_TRUE(manager.GotoFunctionOfId(WndType::Copy_2));
    using Opened = std::pair<int, std::vector<int>>;
    EXPECT_EQ(opened, (std::vector<Opened>{{WndType::Hero, {}}, {WndType::Copy, {1}}, {WndType::Copy, {2}}}));
}

TEST_F(NavigationTest, GreetingsComeOneByOneAndWaitForTheTutorial) {
    std::string order;
    auto add = [&](const char* name) { return [&order, name] { order += name; }; };
    GotoFucManager::RegisterGreeting(GotoFucManager::Greeting::VipScore, [&] {
        order += "vip ";
        return true;
    });
    // Init queued three greetings. The first two pass the turn on, so a single call reaches the
    // third, which returns true and ends the chain.
    manager.DequeueFunc();
    EXPECT_EQ(order, "vip ") << "the others had nothing to show";
    manager.EnqueueFunc(add("a "));
    manager.EnqueueFunc(add("b "));
    // The queue is now x, a, b. OverQueue sets all three aside, c is queued alone, and DoTempQueue
    // appends them behind it.
    manager.ToFirst(add("x "));
    manager.OverQueue();
    manager.EnqueueFunc(add("c "));
    manager.DoTempQueue();
    // These actions don't call DequeueFunc, so each call runs one entry; the last two calls find
    // the queue empty and do nothing.
    for (int i = 0; i < 6; ++i) manager.DequeueFunc();
    EXPECT_EQ(order, "vip c x a b ");
    // The earlier greeting refers to the local string, and the registry outlives this test, so it
    // is replaced by one that captures nothing.
    GotoFucManager::RegisterGreeting(GotoFucManager::Greeting::VipScore, [] { return false; });
}

TEST_F(NavigationTest, PagesOpenWhenTheMainScreenIsBack) {
    Register(WndType::Rank);
    Register(WndType::Shop);
    auto* scenes = SceneObject::Create("scenes")->Add<KXSceneManager>();
    scenes->Owner()->SurviveSceneLoads();
    manager.SetOpenPanel({{WndType::Rank, {1}}, {WndType::Shop, {}}});
    auto enter = [&](const char* name) {
        // The scene has to be set before the message is fired, because OpenLastPanels looks at the
        // current scene's name on arrival.
        scenes->SetLoadingScene(std::make_shared<KXScene>(name, KXSceneType::MainScene));
        QZMsgDispatcher::FireMsg(SceneEvent::START_NEW_SCENE);
    };
    enter("Elsewhere");
    Run(0.1f);
    // The wrong scene leaves the pages waiting instead of dropping them.
    EXPECT_TRUE(opened.empty());
    enter("MainScene");
    // The first page opens while the message is handled, the second one frame later.
    EXPECT_EQ(opened.size(), 1) << "one in each frame";
    Run(0.1f);
    EXPECT_EQ(opened.size(), 2);
    enter("MainScene");
    Run(0.1f);
    // The list was emptied at the first return, so entering again adds nothing.
    EXPECT_EQ(opened.size(), 2);
}

}  // namespace
}  // namespace lordward
