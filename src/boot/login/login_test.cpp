// The whole client and the stand-in server in one process, from the first start to the main scene: the test
// taps what a player would tap.
#include "net/codes/login.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <mutex>
#include <sstream>

#include "boot/login/login_manager.h"
#include "boot/modules/game_module_load_controller.h"
#include "boot/startup/start_client.h"
#include "engine/app/options.h"
#include "engine/core/log.h"
#include "engine/core/loop.h"
#include "engine/core/packaged.h"
#include "engine/core/scenes.h"
#include "engine/core/step_until.h"
#include "engine/core/test_data_folder.h"
#include "engine/templates/templates.h"
#include "engine/ui/input.h"
#include "engine/ui/interface.h"
#include "engine/ui/placement.h"
#include "engine/ui/touch.h"
#include "home/play_steps.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "net/game_manager.h"
#include "net/hooks.h"
#include "net/platform_meta_data.h"
#include "net/socket_io_manager.h"
#include "player/player_info.h"
#include "server/game_server.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {
namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::Not;

// Gives each test its own data folder, server and running client. The tests act through Tap and
// Press and step the loop themselves with StepUntil: nothing moves on in the client's loop between
// two such calls.
class LoginTest : public testing::Test {
  protected:
    using Settings = std::vector<std::pair<std::string, std::string>>;

    explicit LoginTest(const Settings& settings = {}) {
        // SDL's dummy driver lets the client run on a machine without a sound device.
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        Packaged::SetFolder(SOURCE_DIR "/assets");
        Scenes::SetBuilder(&Templates::BuildScene);
        // The server starts before the options are put together, because they carry the port of
        // its balancer.
        server.Start();
        AppOptions options;
        options.data = DataFolder::Path();
        options.headless = true;
        options.settings = {{"slbLocalPort", std::to_string(server.BalancerPort())},
                            {"isUseOrdoSplash", "false"}};
        options.settings.insert(options.settings.end(), settings.begin(), settings.end());
        AppOptions::Current() = options;
        StartClient();
        netHooks.showNotices = [] {};  // the news windows would wait for a tap
    }

    // The body runs before the members are destroyed, so the client is reset while its server and
    // its folder still exist.
    ~LoginTest() override { FreshStart(); }

    template <class Condition>
    static bool StepUntil(Condition&& isSo) {
        // Steps of a sixtieth of a second, as at 60 frames per second. The result has to be
        // checked: false means that the condition didn't come true.
        return lordward::StepUntil(isSo, 1.0f / 60);
    }

    // Whether a touch would now reach an object of this name, or another one of the same name that lies over
    // it.
    static bool CanTap(const char* name, Vector2& at) {
        const SceneObject* object = Scenes::Find(name);
        if (!object) return false;
        // Written whenever the object exists, even if the answer is then false, so a caller may
        // use the position only after true.
        at = PlaceOf(*object) * Interface::Bounds(object).Center();
        // The touch may land on a child, such as the label of a button. The walk goes up through
        // the parents until the name fits; if it runs out of parents, something else covers the
        // spot.
        const SceneObject* hit = Touch::At(at);
        while (hit && hit->Name() != object->Name()) hit = hit->Parent();
        return hit && Touch::IsReady(at);
    }

    // Waits until the object can be tapped, lets 20 steps pass, a third of a second, and asks
    // again, since the object may have moved or been covered in the meantime. The second check
    // also renews the position. A failed ASSERT leaves only this method, so the calling test goes
    // on.
    static void Tap(const char* name) {
        Vector2 at;
        const auto canTap = [&] { return CanTap(name, at); };
        ASSERT_TRUE(StepUntil(canTap)) << name << " can't be tapped";
        // A player isn't faster than an opening window either.
        for (int i = 0; i < 20; ++i) Loop::Step(1.0f / 60);
        ASSERT_TRUE(StepUntil(canTap)) << name << " can't be tapped any more";
        Tap(at);
    }

    // Press and release at the same spot, handed over directly one after the other with no step of
    // the loop between them.
    static void Tap(Vector2 at) {
        InputState input;
        input.pointer = {at, at, true, true, false};
        Touch::Handle(input);
        input.pointer = {at, at, false, false, true};
        Touch::Handle(input);
    }

    // The key is down for one step, the empty input then lets it go, and five more steps give the
    // client time to react.
    static void Press(int key) {
        InputState input;
        input.keysDown = {key};
        Touch::Handle(input);
        Loop::Step(1.0f / 60);
        Touch::Handle({});
        for (int i = 0; i < 5; ++i) Loop::Step(1.0f / 60);
    }

    static bool IsInMainScene() {
        // Both are needed: the name of the current scene alone doesn't tell that the loading is
        // over.
        return Scenes::Current() == KXSceneManager::SCENE_MAIN_SCENE &&
               !KXSceneManager::GetInstance().IsLoadingScene();
    }
    // Without a login scene there is no manager, which counts as not idle.
    static bool IsIdle() { return LoginManager::GetInstance() && LoginManager::GetInstance()->IsIdleState(); }

    // Enters as a new guest.
    static void EnterAsNewPlayer() {
        Tap("quickGameBtn");
        Tap("startGameObj");
        // This button belongs to the creation of a role. A player who already has one gets into
        // the main scene from the start button alone, as the first test shows on the way back.
        Tap("enterGameBtn");
        ASSERT_TRUE(StepUntil(IsInMainScene));
    }

    // The codes of the requests since the last call.
    std::vector<int> NewRequests() {
        // With seen at 5 and 8 requests in the server's list, the last three are returned and seen
        // becomes 8. A call whose result is dropped therefore sets a mark for the next one.
        std::vector<int> all = server.Requests();
        std::vector<int> fresh(all.begin() + static_cast<long>(seen), all.end());
        seen = all.size();
        return fresh;
    }

    // Declared before the server, so it is destroyed after it.
    TestDataFolder folder;
    server::GameServer server;
    std::size_t seen = 0;
};

TEST_F(LoginTest, ANewPlayerEntersLeavesAndComesBack) {
    EnterAsNewPlayer();
    const std::string player = PlayerInfo::Instance().GpId;
    EXPECT_FALSE(player.empty());
    EXPECT_THAT(NewRequests(), Contains(20003));

    // By the time of the answer, the managers have forgotten the player.
    bool isAnswered = false;
    const auto answer = [&] { isAnswered = true; };
    // Holds the answer back until Release, so that it can arrive only after the logout.
    server.Misbehave(NetProtocol::ON_LOAD_EMBATTLE_INFO, {.held = true});
    Ask(NetProtocol::ON_LOAD_EMBATTLE_INFO, {{"id", 1}, {"parentId", 1101}}, answer, answer);
    // The logout has to wait until the request has reached the server, or there would be no held
    // answer to release.
    ASSERT_TRUE(StepUntil([&] { return server.Requests().back() == NetProtocol::ON_LOAD_EMBATTLE_INFO; }));
    KXSceneManager::GetInstance().Logout();
    server.Release();
    GameManager& clock = GameManager::Instance();
    // Moves the clock on by one day, 24 × 60 × 60 = 86400 seconds, so that a midnight lies between
    // the logout and the return.
    clock.SetCurrentTime(clock.GetCurrentTime() + 86400);
    Tap("startGameObj");
    // Tap has run at least twenty steps since the release, so a late answer has had its chance to
    // call back.
    EXPECT_FALSE(isAnswered);
    ASSERT_TRUE(StepUntil(IsInMainScene));
    EXPECT_EQ(PlayerInfo::Instance().GpId, player);
    // The requests since the first entry, so a 20003 found here would come from the return and not
    // from the creation of the role.
    const std::vector<int> requests = NewRequests();
    EXPECT_THAT(requests, Contains(20002));
    EXPECT_THAT(requests, Not(Contains(20003)));
    EXPECT_THAT(requests, Not(Contains(NetProtocol::ON_TIME_RESET))) << "nobody was there at midnight";
}

// As when the kit signs the player out, or the server throws him out at once.
TEST_F(LoginTest, ALogoutWhileTheTablesLoadLeadsBackToTheLogin) {
    Tap("quickGameBtn");
    // Logs out near the start, in the middle and near the end of the loading. The guest stays
    // logged in, so each round begins with the start button.
    for (const float progress : {0.02f, 0.5f, 0.94f}) {
        Tap("startGameObj");
        ASSERT_TRUE(StepUntil([&] {
            const SceneObject* panel = Scenes::Find("GameModuleLoadPanel");
            const float shown = panel ? panel->Get<GameModuleLoadController>()->progress->Value() : 0;
            // Without the panel the progress counts as 0 and the wait goes on. A bar that is
            // already full doesn't count either, as the logout has to fall into the loading.
            return shown >= progress && shown < 1;
        }));
        KXSceneManager::GetInstance().Logout();
        ASSERT_TRUE(StepUntil([] { return !KXSceneManager::GetInstance().IsLoadingScene() && IsIdle(); }));
    }
    // None of the rounds got as far as creating a role, so enterGameBtn is still needed here.
    Tap("startGameObj");
    Tap("enterGameBtn");
    EXPECT_TRUE(StepUntil(IsInMainScene));
}

TEST_F(LoginTest, TheLastPlayedServersLeadBackToTheOthersWhoseNewsComeBeforeTheGame) {
    for (const char* name : {"quickGameBtn", "serverObj", "lastLoginBtn", "tabItem(Clone)"}) Tap(name);
    // Drops what has been asked so far: the check below must see only requests made after this
    // mark.
    NewRequests();
    Tap("serverItem(Clone)");
    Tap("startGameObj");
    // The main scene isn't awaited: the notices must have been requested by the time the start
    // button has been tapped.
    EXPECT_THAT(NewRequests(), Contains(NetProtocol::ON_GET_NOTICE));
}

TEST_F(LoginTest, WhoComesBackWithoutTheNewBuildPlaysOn) {
    // A version far above that of the build makes the client offer the new one, and the next two
    // taps deal with that offer.
    server.Edit([](server::World& world) { world.options.versionCode = 1'000'000; });
    Tap("confirmBtn");
    Tap("closeBtn");
    Tap("quickGameBtn");
    EXPECT_TRUE(StepUntil(IsIdle));
}

// Whatever the server does to a request, the start button works again, and then leads into the game.
TEST_F(LoginTest, NoFailureIsADeadEnd) {
    Tap("quickGameBtn");
    // Nine rounds: each of the three requests meets an error status, a closed connection and an
    // answer that can't be read.
    for (const int code : {450, 20006, 20001}) {
        for (const server::Misbehaviour& how :
             {server::Misbehaviour{.status = 1}, server::Misbehaviour{.closeAfter = 0},
              server::Misbehaviour{.garbage = "x\n"}}) {
            SCOPED_TRACE(testing::Message() << code << " " << how.status << how.garbage);
            server.Misbehave(code, how);
            Tap("startGameObj");
            ASSERT_TRUE(StepUntil([&] {
                Vector2 at;
                // Which window comes up depends on the failure, so whichever of the two buttons
                // can be tapped is used until the login is idle.
                for (const char* button : {"closeBtn", "confirmBtn"}) {
                    if (CanTap(button, at)) Tap(button);
                }
                return IsIdle();
            }));
            // Ends the trouble after each round, so that the next one meets a single failure and
            // the last entry meets none.
            server.Behave();
        }
    }
    Tap("startGameObj");
    Tap("enterGameBtn");
    EXPECT_TRUE(StepUntil(IsInMainScene));
}

TEST_F(LoginTest, AnOwnAccountIsRememberedButItsPasswordIsNowhereToBeRead) {
    const std::string password = "open-sesame-7";
    std::string log;
    std::mutex lock;
    Log::SetListener([&](Log::Level, std::string_view line) {
        // The listener may be called from more than one thread, and log is shared between the
        // calls.
        std::lock_guard guard(lock);
        log += line;
    });
    // With logging off, the search for the password would succeed on an empty log. The check for
    // "Code:461" below shows that lines really were collected.
    QZDebug::EnableDebug = PlatformMetaData::Instance().isEnableLog = true;

    Tap("signUpBtn");
    const auto type = [](const char* field, const std::string& text) {
        Scenes::Find("TolvarSignUpPanel")->Descendant(field)->Get<Input>()->SetText(text);
    };
    type("accountInput", "ada@castle");
    type("passwordInput", password);
    type("repasswordInput", password);
    // The path tells this button from the one of the same name that opened the panel.
    Tap("TolvarSignUpPanel/slide/signUpBtn");
    ASSERT_TRUE(StepUntil(IsIdle));
    EXPECT_EQ(LoginManager::GetInstance()->playerNameTrans->Text(), "ada@castle");

    Tap("logoutBtn");
    Tap("loginBtn");
    Vector2 at;
    EXPECT_TRUE(StepUntil([&] { return CanTap("startGameObj", at); })) << "with what the panel remembers";

    // The listener refers to the local log and lock, so it has to be gone before they are read
    // without the lock or destroyed.
    Log::SetListener(nullptr);
    QZDebug::EnableDebug = false;
    EXPECT_THAT(log, HasSubstr("Code:461"));
    EXPECT_THAT(log, Not(HasSubstr(password)));
    // The account is remembered between logins, so each file in the data folder is searched for
    // the plain password too.
    for (const auto& file : std::filesystem::recursive_directory_iterator(DataFolder::Path())) {
        if (!file.is_regular_file()) continue;
        std::ostringstream text;
        text << std::ifstream(file.path()).rdbuf();
        EXPECT_THAT(text.str(), Not(HasSubstr(password))) << file.path();
    }
}

TEST_F(LoginTest, WhoeverIsRefusedTypesOn) {
    // The tap selects the password field. The account is filled in without a tap, so the selection
    // can still be expected there after the refusal.
    Tap("passwordInput");
    Scenes::Find("accountInput")->Get<Input>()->SetText("nobody@castle");
    auto* password = Scenes::Find("passwordInput")->Get<Input>();
    password->SetText("secret");
    Press(key::kEnter);
    ASSERT_TRUE(StepUntil([] { return Scenes::Find("WeakTipPanel") != nullptr; }));
    EXPECT_TRUE(password->IsSelected());
}

TEST_F(LoginTest, TheBackKeyAsksWhetherToLeaveButNotWhoIsTyping) {
    Tap("accountInput");
    // A letter belongs to the text while a field is selected, so it must not bring up the
    // question.
    Press('q');
    EXPECT_FALSE(Scenes::Find("ConfirmDlg"));
    Input::Selected()->Leave();
    Press('q');
    EXPECT_FALSE(Scenes::Find("ConfirmDlg")) << "he goes on in a field that he has just left";
    Press(key::kEscape);
    Tap("confirmBtn");
    EXPECT_TRUE(Loop::IsQuitting());
}

// The same client with a kit switched on by two settings, which replaces the login screen's own
// buttons.
struct KitLoginTest : LoginTest {
    KitLoginTest() : LoginTest({{"isThirdSDK", "true"}, {"SdkType", "204"}}) {}
};

TEST_F(KitLoginTest, AKitLogsThePlayerInAndOutByItself) {
    // No login button is tapped before or after this: the kit has to log the player in both times.
    Tap("logoutBtn");
    Tap("startGameObj");
    Tap("enterGameBtn");
    EXPECT_TRUE(StepUntil(IsInMainScene));
}

TEST_F(LoginTest, AServerThatIsDownIsFoundAgain) {
    Tap("quickGameBtn");
    // A short pause between the tries keeps the wait for the question short.
    SocketIOManager::Instance().settings.retryPause = std::chrono::milliseconds(10);
    Tap("startGameObj");
    ASSERT_TRUE(StepUntil([] { return Scenes::Find("GameCreatePanel") != nullptr; }));

    // Both the request and the lasting connection may ask whether to try again, and when one of them gets
    // through, it may close the question of the other.
    const auto restartAndConfirm = [&](auto isThere) {
        Vector2 at;
        // The result is kept instead of asserted, so the server is started again even if the
        // question never came.
        const bool isAsked = StepUntil([&] { return CanTap("confirmBtn", at); });
        server.Behave();
        server.Start();
        return isAsked && StepUntil([&] {
                   // Taps the point that was just checked. Tap by name would wait for the button
                   // and fail the test if the question closed in the meantime.
                   if (CanTap("confirmBtn", at)) Tap(at);
                   return isThere();
               });
    };
    // No copy of the answer is sent, so the creation is still open when the server stops, instead
    // of perhaps being finished before that.
    server.Misbehave(NetProtocol::CREATE_USER_INFO, {.copies = 0});
    Tap("enterGameBtn");
    server.Stop();
    ASSERT_TRUE(restartAndConfirm(IsInMainScene));
    Vector2 at;
    // The main scene has to be usable before the second outage, or it would fall into the end of
    // the first.
    ASSERT_TRUE(StepUntil([&] { return CanTap("storyBtn", at); }));

    server.Stop();
    // Empties the list, so that any request found afterwards proves that the client has reached
    // the server again.
    NewRequests();
    EXPECT_TRUE(restartAndConfirm([&] { return !NewRequests().empty(); }));
}

}  // namespace
}  // namespace lordward
