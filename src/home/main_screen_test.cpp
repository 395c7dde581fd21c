/*
 * Checks the main screen as a player meets it. The tests with the fixture log in, mostly open the
 * MainCtrl panel, and look at the objects of its template after pushes, chat commands, taps or
 * changed settings. How long they let time run depends on the path that should notice the change:
 * a callback needs a frame, the repeated Update several seconds. The last test plays scripted
 * steps against a test server instead.
 */
#include <algorithm>
#include <set>

#include "bosses/world/main_menu_world_msg.h"
#include "engine/core/guard.h"
#include "engine/core/log.h"
#include "function_entity.pb.h"
#include "home/main_buttons.h"
#include "home/main_ctrl.h"
#include "home/menu_group.h"
#include "home/play_steps.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "net/socket_io_manager.h"
#include "player/player_test.h"
#include "social/chat_manager.h"
#include "ui/controls/red_point.h"

namespace lordward {
namespace {

class MainScreenTest : public PlayerTest {
  protected:
    MainScreenTest() { SceneObject::Create("net")->Add<SocketIOManager>(); }
    MainCtrl* Enter(const std::string& login) {
        Login(login);
        auto* screen = UIComponent::Create<MainCtrl>(MainCtrl::PATH);
        Run(0.5f);
        return screen;
    }
    static SceneObject* Find(const MainCtrl* screen, const char* name) {
        return screen->Owner()->Descendant(name);
    }
    // IsActive counts the parents, too, so a dot in a folded group or on a hidden button doesn't
    // count, and neither does a missing one.
    static bool HasRedDot(const SceneObject* button) {
        const SceneObject* dot = button->Child("RedPoint");
        return dot && dot->IsActive();
    }
};

TEST_F(MainScreenTest, LocksFollowTheLevelWhenThePlayerIsBack) {
    MainCtrl* screen = Enter("{}");
    const SceneObject* lock = Find(screen, "guildBtn")->Child("lock");
    const int level = GotoFucManager::Instance().GetFunctionConfigOfId(WndType::Guild)->OpenLevel();
    EXPECT_TRUE(lock->IsActive());
    const SceneObject* growth = Find(screen, "growupBtn");
    EXPECT_FALSE(growth->IsActive()) << "all of its buttons are locked";

    // While a window lies on top, the screen doesn't follow the new level. Closing the window
    // refreshes the locks and with them the group, which shows as soon as one of its buttons is
    // unlocked.
    UIComponent* window = Open("window");
    Player().SetLevel(level);
    Run(0.5f);
    EXPECT_TRUE(lock->IsActive());
    window->End();
    Run(0.5f);
    EXPECT_FALSE(lock->IsActive());
    EXPECT_TRUE(growth->IsActive());
}

TEST_F(MainScreenTest, RedDotsGoWithTheirCause) {
    GlobalConfig::Instance().openRecharge = 1;
    MainCtrl* screen =
        Enter(R"({"luxuryGiftInfo":[{"id":1,"status":0}],"superGiftInfo":[{"id":1,"status":1}]})");
    const SceneObject* gift = Find(screen, "firstChargeBtn");
    EXPECT_TRUE(HasRedDot(gift));
    EXPECT_FALSE(Find(screen, "hallGlow")->IsActive()) << "its button isn't there";
    // Status 0 is a gift still to be taken. The login brought one of these, and with this push
    // both gifts have status 1. Update comes every 5 seconds, so after 6 the dot must have gone.
    Push(R"({"luxuryGiftInfo":[{"id":1,"status":1}]})");
    Run(6);
    EXPECT_FALSE(HasRedDot(gift));
    QZMsgDispatcher::FireMsg(SceneEvent::NEW_DAY_UPDATE);
    EXPECT_FALSE(gift->IsActive()) << "all gifts are taken";
}

TEST_F(MainScreenTest, AGroupHasAGoldDotWhileItOnlyHoldsNews) {
    MainCtrl* screen = Enter("{}");
    auto* gifts = Find(screen, "giftsBtn")->Get<MenuGroup>();
    for (auto* dot : gifts->fade->Owner()->GetAllBelow<RedPoint>(true)) dot->Owner()->SetActive(false);
    // Gives the position of the first active picture in redPoints. That list is indexed by
    // RedPoint::Size, so the result can be compared with the size itself.
    const auto dotWith = [&](const char* button, RedPoint::Size size) {
        GameUtil::SetRedPoint(Find(screen, button), true, false, size);
        gifts->RefreshRed();
        const auto& shown = gifts->Owner()->Child("RedPoint")->Get<RedPoint>()->redPoints;
        return std::ranges::find_if(shown, [](const auto& dot) { return dot->IsActive(); }) - shown.begin();
    };
    EXPECT_EQ(dotWith("sevenRankBtn", RedPoint::news), RedPoint::news);
    // The news dot from the line before is still there, so this also shows that one ordinary dot
    // outweighs news.
    EXPECT_EQ(dotWith("welfareBtn", RedPoint::size_21), RedPoint::size_21);
}

TEST_F(MainScreenTest, AButtonCountsAndIsRefreshedByItself) {
    MainCtrl* screen = Enter("{}");
    ChatManager::Instance().Init();
    NetCmdManager::Instance().InitCmd();
    const SceneObject* unread = Find(screen, "chatBtn")->Descendant("count");
    EXPECT_FALSE(unread->IsActive());
    const std::string line = FormatText(
        R"({{"type":{0},"gpId":"p1","name":"Mira","time":1000,"message":"aGk="}})", int(ChatType::Private));
    for (int i = 0; i < 2; ++i) {
        NetReceiveManager::Instance().HandleNormalCommand(
            Json(R"({"sc":0,"notifyList":[{"resCmd":50007,"data":[)" + line + "]}]}"), true);
    }
    // A single frame is enough, since the chat callback refreshes the screen without waiting for
    // Update.
    Loop::Step(1.0f / 60);
    EXPECT_EQ(unread->GetBelow<Label>()->Text(), "2");

    GlobalConfig::Instance().openRecharge = 1;
    Run(6);
    EXPECT_TRUE(Find(screen, "firstChargeBtn")->IsActive()) << "what begins meanwhile is noticed";
    GlobalConfig::Instance().openRecharge = 0;
    // No time runs between the setting and the tap. The button is still visible, and OnButton
    // itself has to find that its event is over.
    Touch::Click(Find(screen, "firstChargeBtn"));
    EXPECT_FALSE(Find(screen, "firstChargeBtn")->IsActive()) << "it has ended, and opens nothing";
}

// This also holds on a day on which all events run at once.
TEST_F(MainScreenTest, EveryButtonCanBeTapped) {
    MainCtrl* screen = Enter("{}");
    Run(1);
    // The button moves otherwise, because the boss isn't open.
    Find(screen, "worldBossBtn")->Get<MainMenuWorldMsg>()->CancelAllCalls();
    // Update would hide again what isn't open, 5 seconds after the start. So far about 1.5 have
    // passed, 0.5 in Enter and 1 here, and each group below takes 0.5 more.
    for (const MainButton& button : MainButtons()) Find(screen, button.name)->SetActive(true);
    for (Grid* grid : screen->Owner()->GetAllBelow<Grid>(true)) grid->Reposition();
    std::set<std::string> reached;
    const auto tryAll = [&] {
        for (const MainButton& button : MainButtons()) {
            const SceneObject* object = Find(screen, button.name);
            // The object that a touch at the button's position meets has to be the button itself,
            // or something covers it.
            if (object->IsActive() && Touch::At(Vector2(object->Position())) == object)
                reached.insert(button.name);
        }
    };
    tryAll();
    EXPECT_FALSE(reached.contains("welfareBtn")) << "it is folded away";
    for (MenuGroup* group : screen->Owner()->GetAllBelow<MenuGroup>(true)) {
        group->Owner()->SetActive(true);
        // The second click falls into the pause of 0.4 that MenuGroup sets for its button; if it
        // counted, it would fold the list away again. Opening one group folds the others, so
        // `reached` collects over all rounds.
        for (int i = 0; i < 2; ++i) Touch::Click(group->Owner());  // a double tap opens it, too
        Run(0.5f);
        tryAll();
    }
    for (const MainButton& button : MainButtons()) EXPECT_TRUE(reached.contains(button.name)) << button.name;
}

// Each of these messages would call into the destroyed screen if one of its listeners were left.
// The check at the end shows that the push was really handled.
TEST_F(MainScreenTest, NothingReachesAScreenThatIsGone) {
    MainCtrl* screen = Enter(R"({"battleSword":10})");
    screen->Owner()->DestroyNow();
    Push(R"({"name":"Ada","iconFrame":80001,"battleSword":20,"vipScore":1000,"payInfo":{}})");
    Bag().OnBagInfoChange(Json(R"({"data":[{"cmd":50009,"data":[{"type":10000,"num":1}]}]})"));
    QZMsgDispatcher::FireMsg(SceneEvent::NEW_DAY_UPDATE);
    EXPECT_EQ(Player().battleSword, 20);
}

// A window that is opened without its data is empty, and writes a line into the log.
TEST_F(MainScreenTest, AWindowWithoutItsDataLeavesTheClientAlone) {
    // Static, because the listener captures nothing and isn't taken off at the end of the test.
    static std::string log;
    Log::SetListener([](Log::Level, std::string_view line) { log += line; });
    for (const auto& [name, complaint] :
         std::initializer_list<std::pair<const char*, const char*>>{{"BattleStatisticsPanel", "no battle"},
                                                                    {"ElitesStoryPanel", "no row"},
                                                                    {"SocietyWarPointPanel", "no row"}}) {
        log.clear();
        auto* panel = UIComponent::Create<UIComponent>(name);
        Run(0.6f);
        EXPECT_NE(log.find(complaint), log.npos) << name << ": " << log;
        for (const char* button : {"sweepBtn", "fightBtn", "closeBtn"}) {
            if (SceneObject* object = panel->Owner()->Descendant(button))
                Guard("click", [&] { Touch::Click(object); });
        }
        EXPECT_TRUE(panel->IsClosed()) << name;
    }
}

// The way of a new player, tap by tap.
TEST(MainScreen, ANewPlayerGetsThere) {
    TestDataFolder folder;
    server::GameServer server;
    server.Start();
    // The guild button is still locked for a new player, so its tap only brings a tip. The list
    // behind moreBtn gets half a second to unfold before friendBtn is tapped.
    EXPECT_EQ(PlaySteps(server, std::string(enterAsNewPlayer) +
                                    "tap guildBtn\nwait WeakTipPanel\ntap moreBtn\nsleep 0.5\ntap friendBtn\n"
                                    "tap moreBtn\nserver push 50002 {\"name\":\"Ada\"}\n"),
              0);
    EXPECT_EQ(PlayerInfo::Instance().Icon, 1);
    EXPECT_EQ(PlayerInfo::Instance().Name, "Ada") << "a push is there in the next step";
}

}  // namespace
}  // namespace lordward
