// Changes of scene: in their order, and with an interface that works afterwards.
#include <gmock/gmock.h>

#include "ui/interface_test.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {
namespace {

// Steps of the scenes, events and hooks are noted here in the order of their calls. The list
// outlives a test, so the fixture empties it.
std::vector<std::string> events;

// Notes which of its steps are called: "leave" and "load" come before the change, "left" and
// "loaded" after it. Whether it is a battle depends on its type alone.
struct TestScene : KXScene {
    TestScene(const char* name, KXSceneType type, SceneBackUIState state = SceneBackUIState::removeManager)
        : KXScene(name, type) {
        SetBackUIState(state);
    }
    bool IsBattleScene() const override { return type_ == KXSceneType::PveBattleScene; }
    void OnPreLoad() override { events.push_back("load " + name_); }
    void OnPostLoad(KXScene*) override { events.push_back("loaded " + name_); }
    void OnPreUnLoad(KXScene*) override { events.push_back("leave " + name_); }
    void OnPostUnLoad() override { events.push_back("left " + name_); }
};

struct ScenesTest : InterfaceTest {
    // The manager must exist before Go(), which reaches it through GetInstance(). The second clear
    // drops what the load of the main scene has noted, so a test starts there with an empty list.
    ScenesTest() {
        events.clear();
        Scenes::SetBuilder(&Templates::BuildScene);
        SceneObject::Create("managers")->Add<KXSceneManager>();
        uiHooks.makeMainScene = [] { return Make("MainScene", KXSceneType::MainScene); };
        Go(uiHooks.makeMainScene());
        events.clear();
    }

    static std::shared_ptr<KXScene> Make(const char* name, KXSceneType type,
                                         SceneBackUIState state = SceneBackUIState::removeManager) {
        return std::make_shared<TestScene>(name, type, state);
    }
    // With storeContent the panels are put away for the battle; the tests that bring them back or
    // close them there rely on it.
    static std::shared_ptr<KXScene> Battle() {
        return Make("Map_1", KXSceneType::PveBattleScene, SceneBackUIState::storeContent);
    }
    static KXSceneManager& Manager() { return KXSceneManager::GetInstance(); }
    // LoadingSync fills its bar to 0.9 at 3 per second, which takes about 0.3 s, so the new scene
    // stands after one second. Tests that need a change half done call LoadScene() and run for
    // less.
    static void Go(std::shared_ptr<KXScene> scene) {
        Manager().LoadScene(std::move(scene));
        Run(1);
    }

    // Checks that a panel opens, takes taps and closes.
    static void ExpectWorkingInterface() {
        ASSERT_TRUE(UIManager::HasInstance());
        Ref<UIComponent> panel = Open("panel", [](UIComponent& p) { p.isWithMask = true; });
        EXPECT_TRUE(TakesTaps(panel.Get()));
        panel->End();
        Run(0.1f);
        EXPECT_FALSE(panel);
        // A mask left behind would be found here. The names in the message are read only if the
        // check fails, so an empty result isn't dereferenced.
        EXPECT_FALSE(Touch::At({0, 0}))
            << Touch::At({0, 0})->Name() << " in " << Touch::At({0, 0})->Parent()->Name();
    }
};

TEST_F(ScenesTest, BothScenesHearOfTheChangeInOrder) {
    for (auto event : {SceneEvent::START_NEW_SCENE_1, SceneEvent::START_NEW_SCENE}) {
        QZMsgDispatcher::RegisterMsg(event, [event](const Params&) { events.emplace_back(event); });
    }
    Manager().LoadScene(Make("LoadScene", KXSceneType::LoadScene));
    // No frame has run yet: the new scene must count as the current one from the call on.
    EXPECT_EQ(Manager().GetCurrentScene()->GetName(), "LoadScene");
    EXPECT_TRUE(Manager().IsLoadingScene());
    // FillBar() counts in unscaled time. With scaled time the bar would stay at 0 and the load
    // would never end.
    Time::SetScale(0);  // a battle may have been left while it was held
    Run(1);
    EXPECT_EQ(events, (std::vector<std::string>{"leave MainScene", "load LoadScene", "left MainScene",
                                                "loaded LoadScene", "start_new_scene_1", "start_new_scene"}));
    EXPECT_FALSE(Manager().IsLoadingScene());
    EXPECT_EQ(Scenes::Current(), "LoadScene");
    EXPECT_FALSE(Scenes::Find("Loading"));
    ExpectWorkingInterface();
}

// A second tap would act on the next scene.
TEST_F(ScenesTest, ASceneThatIsBeingLeftTakesNoTouches) {
    SceneObject* button = Open("panel")->Owner()->Child("button");
    BindClick(button, [] { Manager().LoadScene(Battle()); });
    Tap(button);
    // The first tap has set the scene to wait for. Emptied here, it shows whether the second tap
    // calls LoadScene() again.
    Manager().SetWaitScene(nullptr);
    Tap(button);
    EXPECT_FALSE(Manager().GetWaitScene());
}

TEST_F(ScenesTest, PanelsSurviveABattleAndTheLastOneLeadsBack) {
    Open("main", [](UIComponent& p) { p.isBasePanel = true; });
    Ref<UIComponent> map = Open("map");
    Go(Battle());
    EXPECT_TRUE(Manager().IsBattleScene());
    EXPECT_FALSE(Touch::At({0, 0}));
    ASSERT_TRUE(map);
    Ref<UIComponent> result = Open("result");
    EXPECT_TRUE(TakesTaps(result.Get()));
    result->End();
    Run(0.1f);

    Manager().RecoveryUIContext();
    EXPECT_TRUE(TakesTaps(map.Get()));
    // Once the panels are back, closing the last one above the base panel must load the main scene
    // by itself.
    map->End();
    Run(1);
    EXPECT_EQ(Scenes::Current(), "MainScene");
    EXPECT_FALSE(map);
    ExpectWorkingInterface();
}

// Such as a window of the guild, when the player is sent away from it.
TEST_F(ScenesTest, ABattleGoesOnWhenAPanelThatWasPutAwayCloses) {
    Ref<UIComponent> guild = Open("guild");
    Go(Battle());
    guild->End();
    Run(1);
    EXPECT_FALSE(guild);
    EXPECT_TRUE(Manager().IsBattleScene());
}

// The player has closed the last window, and only then the server's answer starts the battle.
TEST_F(ScenesTest, ABattleThatIsEnteredOnTheWayToTheMainScreenHasAnInterface) {
    // The battle cuts into the load of the main scene at different points: before its first frame,
    // with the bar at about 0.3, and when the bar is about full enough for Scenes::Load().
    for (const float seconds : {0.0f, 0.1f, 0.3f}) {
        Go(Battle());
        Manager().LoadScene(uiHooks.makeMainScene());
        Run(seconds);
        Manager().LoadScene(Battle());
        Run(3);
        EXPECT_TRUE(Manager().IsBattleScene());
        EXPECT_TRUE(UIManager::HasInstance());
    }
}

// Such as one about a new level, or a question.
TEST_F(ScenesTest, AWindowAboutNewsOpensOnceTheSceneStands) {
    const auto open = [] { KXSceneManager::OpenInScene([] { Open("news"); }); };
    const auto isOpen = [] { return Panels().IsHaveUIComponentByName("news"); };
    // Some windows close at this event.
    QZMsgDispatcher::RegisterMsg(SceneEvent::START_NEW_SCENE, [isOpen] { EXPECT_FALSE(isOpen()); });
    for (const auto& scene : {Battle(), uiHooks.makeMainScene()}) {
        Manager().LoadScene(scene);
        // After 0.2 s the bar is at about 0.6 of the 0.9 it needs, so the load still runs.
        Run(0.2f);
        open();
        Run(1);
        EXPECT_TRUE(isOpen()) << scene->GetName();
        Panels().CloseAllUI();
    }

    Manager().LoadScene(Battle());
    open();
    Manager().Logout();
    open();
    Run(2);
    EXPECT_FALSE(isOpen()) << "it was meant for the player who has left";
    // No load is running any more, so the window must open within the call, without a frame in
    // between.
    open();
    EXPECT_TRUE(isOpen());
}

TEST_F(ScenesTest, ALogoutEndsEverythingEvenDuringALoad) {
    // A step of the logout that fails must not keep the later ones from running, such as
    // clearGame.
    uiHooks.clearTutorial = [] { throw std::runtime_error("no tutorial"); };
    uiHooks.clearGame = [] { events.emplace_back("cleared"); };
    Open("main", [](UIComponent& p) { p.isBasePanel = true; });
    Open("page", [](UIComponent& p) { p.isHideUnderAllPanel = p.isWithMask = true; });
    Manager().LoadScene(Battle());
    Run(0.1f);
    Manager().Logout();
    Run(2);
    EXPECT_THAT(events, ::testing::Contains("cleared"));
    EXPECT_EQ(Manager().GetCurrentScene()->GetSceneType(), KXSceneType::LoadScene);
    EXPECT_EQ(Scenes::Current(), "LoadScene");
    // The battle would have kept both panels for later; after a logout none may be left.
    EXPECT_EQ(UIManager::GetInstance().GetUICount(), 0);
    ExpectWorkingInterface();
}

}  // namespace
}  // namespace lordward
