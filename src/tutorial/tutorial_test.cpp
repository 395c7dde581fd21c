#include <gmock/gmock.h>

#include "battle/battle_manager.h"
#include "campaign/story/story_manager.h"
#include "engine/core/test_data_folder.h"
#include "foundation/qz_msg_dispatcher.h"
#include "home/play_steps.h"
#include "items/knapsack_manager.h"
#include "items/knapsack_type.h"
#include "player/player_info.h"
#include "tutorial/data/base_guide_data_manager.h"
#include "tutorial/guide_hero_ai.h"
#include "tutorial/panels/other_change_name_ctrl.h"
#include "tutorial/paths/navigation_manager.h"
#include "tutorial/state/guide_manager.h"
#include "tutorial/steps/guide_view_dialog.h"
#include "ui/panels/ui_manager.h"

namespace lordward {
namespace {

using testing::ElementsAre;

// A tap on a dialog only counts after a moment in which the player can have read something.
constexpr const char* goOn = "wait NewGuide_Dialog 60\nsleep 1.5\ntap @640,300\nsleep 1\n";
constexpr const char* follow = "wait mFocusCollider 10\nsleep 0.5\ntap mFocusCollider\nsleep 1\n";

const std::string toBattle = std::string(goOn) + follow + follow + follow;
// After the lesson with one hero the player may place the others, too.
constexpr const char* placeOthers = "drag hero_70005_name 2\nsleep 1\ndrag hero_70009_name 3\nsleep 1\n";
const std::string toSkill = std::string(goOn) + "drag hero_70003_name 1\nsleep 1\n" + placeOthers + follow +
                            "wait newMonsterTipWnd\nsleep 0.5\ntap Column/closeBtn\n" + goOn;
// The tutorial wants the skill on one of the two monsters in reach, chosen by chance.
constexpr const char* castSkill =
    "press @287,272\nsleep 0.3\nmove @155,290\nsleep 0.4\nrelease\nsleep 1\n"
    "press @287,272\nsleep 0.3\nmove @110,440\nsleep 0.4\nrelease\n";
const std::string toReward = std::string("wait BattleEndWnd 200\nsleep 2\n") + follow + goOn + follow +
                             "wait RewardTipPanel\nsleep 1\n";

struct Tutorial : testing::Test {
    TestDataFolder folder;
    server::GameServer server{{.tables = BINARY_DIR "/assets/Config"}};

    Tutorial() { server.Start(); }
    int Play(const std::string& steps) { return PlaySteps(server, steps, nullptr, {"isOpenGuide=true"}); }
    // Gives the player the state after the first battle, without the tutorial except for some finished tasks.
    void Grow(int experience, const std::vector<int>& taught) {
        server.Edit([&](server::World& world) {
            server::Json& player = world.players.begin()->second;
            for (server::Json& item : player["bagInfo"]) {
                if (item["type"] == KnapsackType::PlayerExp) item["num"] = player["exp"] = experience;
            }
            player["chapterInfo"] = {{{"chapterId", 1101}, {"waves", {{{"id", 1}, {"star", 3}}}}}};
            for (int id : taught) player["guideInfo"].push_back({{"guideId", id}, {"guideIsEnd", 1}});
        });
    }
    static std::vector<int> Finished() {
        std::vector<int> ids;
        for (const auto& [id, task] : BaseGuideDataManager::Instance().GetTaskDic()) {
            if (task->IsEnd) ids.push_back(id);
        }
        return ids;
    }
};

TEST_F(Tutorial, LeadsANewPlayerThroughHisFirstBattleToTheFirstReward) {
    const std::string toName = "tap sureBtn\nwait NewGuide_Dialog 10\n";
    ASSERT_EQ(Play(enterAsNewPlayer + toBattle + toSkill + castSkill + toReward + toName), 0);
    EXPECT_THAT(Finished(), ElementsAre(10, 20, 30, 40, 480));

    // A player who leaves before he has chosen a name is asked again at each login until he has, whatever he
    // does first.
    server.Edit([](server::World& world) { world.players.begin()->second["mainlineInfo"]["id"] = 3; });
    ASSERT_EQ(Play(enterAgain + (goOn + std::string("wait GuideChangeNamePanel\n"))), 0);
    ASSERT_EQ(Play(enterAgain + (goOn + std::string("tap Column/closeBtn\nsleep 2\n"))), 0);
    EXPECT_THAT(Finished(), ElementsAre(10, 20, 30, 40, 480, 490));
    EXPECT_EQ(KnapsackManager::Instance().GetItemNum(KnapsackType::Diamond), 1020);

    // The server remembers the finished tasks.
    ASSERT_EQ(Play(std::string(enterAgain) + "sleep 3\ntap storyBtn\nwait StoryMapPanel\n"), 0);
    EXPECT_THAT(Finished(), ElementsAre(10, 20, 30, 40, 480, 490));
}

// A long pause doesn't end the lesson about skills, and a player who begins the battle again gets the lesson
// again.
TEST_F(Tutorial, TeachesTheSkillUntilItIsCast) {
    const std::string pause = "tap stopBtn\nsleep 40\ntap grid/stopBtn\nsleep 1\nwait mFingerObj\n";
    const std::string anew =
        "tap stopBtn\nsleep 1\ntap resetBtn\nwait startBtn\nsleep 3\ntap startBtn\n"
        "wait newMonsterTipWnd\nsleep 0.5\ntap Column/closeBtn\n";
    ASSERT_EQ(Play(enterAsNewPlayer + toBattle + toSkill + pause + anew + goOn), 0);
    EXPECT_THAT(Finished(), ElementsAre(10, 20));
}

TEST_F(Tutorial, DoesntAskAgainForAHeroWhoStandsThere) {
    const std::string look = "tap heroInfoBtn\nwait HeroListPanel\nsleep 1\ntap corner/closeBtn\nsleep 5\n";
    ASSERT_EQ(Play(enterAsNewPlayer + toBattle + goOn + "drag hero_70003_name 1\nsleep 1\n" + look + follow +
                   "wait newMonsterTipWnd\n"),
              0);
}

TEST_F(Tutorial, CanBeSkippedAlsoWhenTheServerRefusesToHearOfIt) {
    ASSERT_EQ(Play(std::string(enterAsNewPlayer) +
                   "server misbehave 20030 status=5022\nwait skipBtn\nsleep 1.5\ntap skipBtn\nsleep 1\n"
                   "tap storyBtn\nwait StoryMapPanel\n"),
              0);
    EXPECT_FALSE(GuideManager::IsHolding());
}

// A window may cover the step's target, for a moment or for long, and the player may leave in the middle.
TEST_F(Tutorial, HoldsNobody) {
    const std::string cover = "wait mFocusCollider\nopen LanguagePanel\nsleep 1\n";
    const std::string uncover = "tap Column/closeBtn\nsleep 1\n";
    ASSERT_EQ(Play(enterAsNewPlayer + (goOn + cover) + uncover + "wait mFocusCollider\n"), 0);
    const std::string goHisWay = "sleep 8\n" + uncover + "tap storyBtn\nwait StoryMapPanel\n";
    ASSERT_EQ(Play(enterAgain + (goOn + cover) + goHisWay + "wait mFocusCollider\n"), 0);
}

// The second step of the hint about gifts points into a list that the player has closed again.
TEST_F(Tutorial, GoesOnWhenNobodyFollowsAHint) {
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    Grow(180, {10, 480, 490, 1021});
    ASSERT_EQ(Play(std::string(enterAgain) + follow + "tap giftsBtn\nsleep 1\nwait NewGuide_Dialog 30\n"), 0);
}

TEST_F(Tutorial, ExplainsStarsWhenATaskWantsSomeAndGoesOnAfterATap) {
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    Grow(180, {10, 480, 490});
    server.Edit([](server::World& world) { world.players.begin()->second["mainlineInfo"]["id"] = 7; });
    ASSERT_EQ(
        Play(std::string(enterAgain) + "wait ExplainShowPanel\nsleep 1\ntap @60,600\nsleep 1\n" + follow), 0);
}

// A page with an explanation waits for the main screen: after the sweep that has brought the level, the
// campaign is still open.
TEST_F(Tutorial, ExplainsNothingOverWhatHeIsDoing) {
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    constexpr int almostLevel16 = 23499;
    Grow(almostLevel16, {10, 480, 1141, 1151});
    const std::string sweep =
        "tap storyBtn\nwait 1_1\nsleep 0.5\ntap 1_1\nwait sweepBtn\nsleep 1\ntap wave_1\ntap sweepBtn\n"
        "wait StorySweepResultPanel\nsleep 0.5\ntap Column/closeBtn\nwait PlayerLevelUpPanel\nsleep 1.5\n"
        "tap PlayerLevelUpPanel/closeBtn\nsleep 1\ntap box_0\nsleep 1\n";
    EXPECT_EQ(Play(enterAgain + sweep), 0);
}

TEST_F(Tutorial, TellsOfAngerAfterADefeat) {
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    Grow(0, {10, 20, 30, 40, 480, 490});
    server.Edit([](server::World& world) {
        world.players.begin()->second["chapterInfo"][0]["waves"].push_back({{"id", 2}, {"star", 3}});
    });
    const auto fightFast = [] {
        QZMsgDispatcher::RegisterMsg(SceneEvent::ON_BATTLE_START,
                                     [](const Params&) { BattleManager::Instance().SetBattleTimeScale(6); });
    };
    const std::string loseToTheBoss =
        "tap storyBtn\nwait 1_1\nsleep 0.5\ntap 1_1\nwait battleBtn\nsleep 0.5\ntap battleBtn\n"
        "wait startBtn 60\nsleep 0.5\ndrag hero_70009_name 1\nsleep 0.5\ntap startBtn\n"
        "wait confirmBtn\nsleep 0.5\ntap confirmBtn\nwait newMonsterTipWnd\nsleep 0.5\ntap Column/closeBtn\n"
        "wait loseWnd 200\n";
    const std::string read =
        "wait ExplainShowPanel\nsleep 1\ntap confirmBtn\nsleep 1\ntap loseWnd/quitGameBtn\n";
    EXPECT_EQ(PlaySteps(server, enterAgain + loseToTheBoss + read, fightFast, {"isOpenGuide=true"}), 0);
}

TEST_F(Tutorial, GoesOnOnceHeIsBackFromWhereAHintHasLedHim) {
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    Grow(620, {10, 480, 490, 1021, 1022, 1032});
    ASSERT_EQ(Play(enterAgain + follow + "wait SmithyPanel\nsleep 5\ntap corner/closeBtn\n" + goOn), 0);
}

// While the first hint is shown, the player finds the target of the second one without help.
TEST_F(Tutorial, HintsAtNothingThatHeHasFoundByHimself) {
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer), 0);
    Grow(450, {10, 480, 490, 1021, 1022});
    ASSERT_EQ(Play(std::string(enterAgain) + "wait mFocusCollider 10\nsleep 0.5\ntap smithyBtn\n"
                                             "wait SmithyPanel\nsleep 1\ntap corner/closeBtn\nsleep 1\n"),
              0);
    EXPECT_THAT(Finished(), ElementsAre(10, 480, 490, 1021, 1022, 1041));
}

TEST_F(Tutorial, LeavesTheServersMessagesOnTop) {
    ASSERT_EQ(Play(enterAsNewPlayer + "wait NewGuide_Dialog 60\nserver maintenance on\nwait ConfirmDlg 60\n"
                                      "sleep 1.5\ntap confirmBtn\nwait startGameObj 30\n"),
              0);
}

// A player who left in the middle of the first battle is led again when he enters it, and a lost connection
// stops nothing, even when the player has to ask for a new one.
TEST_F(Tutorial, GoesOnAfterARestartAndALostConnection) {
    const std::string placing = "wait NewGuide_Dialog 60\n";
    ASSERT_EQ(Play(enterAsNewPlayer + (goOn + (follow + (follow + (follow + placing))))), 0);
    const std::string toBattle = std::string(follow) +
                                 "wait 1_1\nsleep 0.5\ntap 1_1\nwait battleBtn\nsleep 0.5\ntap battleBtn\n" +
                                 placing;
    const std::string shortly = "server down\nsleep 0.2\nserver up\nsleep 2\n";
    const std::string forLong =
        "server down\nwait ConfirmDlg 60\nsleep 5\nserver up\ntap confirmBtn\nsleep 2\n";
    ASSERT_EQ(Play(enterAgain + toBattle + shortly + goOn + "drag hero_70003_name 1\nsleep 1\n" + forLong +
                   placeOthers + "tap startBtn\nwait newMonsterTipWnd 20\n"),
              0);
}

// A step saves a line-up in the player's place, through the tutorial's hidden button.
TEST_F(Tutorial, PlacesHeroesForThePlayer) {
    const auto place = [] {
        NavigationManager::Instance().OpenNav("Panel_NewGuide/autoGuide(embattle|1|1101|[70009,0,70003])");
    };
    const auto prepare = [&] { OnMainScene(place); };
    ASSERT_EQ(PlaySteps(server, std::string(enterAsNewPlayer) + "sleep 1\n", prepare), 0);
    server.Edit([](server::World& world) {
        EXPECT_THAT(world.players.begin()->second["storyTeam"], ElementsAre(70009, 0, 70003, 0, 0, 0));
    });
}

// The target of a step may lie on another page of the trial land, or behind one of the heroes.
TEST_F(Tutorial, LeadsOnWithinAWindow) {
    const auto lead = [](const std::string& window, const std::string& button) {
        UIComponent::Create<UIComponent>(window);
        NavigationManager::Instance().OpenNav(window + "/" + button);
    };
    // Leads the player to a step once he has seen the main screen.
    const auto leadSoon = [&] {
        UIManager::GetInstance().CallLater([&] { lead("TrialLandPanel", "mGuideBtn(page2)"); }, 2);
        UIManager::GetInstance().CallLater([&] { lead("HeroListPanel", "guideBtn(open)"); }, 9);
    };
    const auto prepare = [&] { OnMainScene(leadSoon); };
    const std::string steps =
        std::string(enterAsNewPlayer) + "wait leftEffect\nsleep 1\ntap leftEffect\nwait HeroDetailPanel 20\n";
    ASSERT_EQ(PlaySteps(server, steps, prepare), 0);
}

// The new hero is shown once, although the server announces it as well.
TEST_F(Tutorial, ShowsSomeNewHeroesItself) {
    const auto finish = [] { BaseGuideDataManager::Instance().SetLastGuideId(320); };
    const auto prepare = [&] { OnMainScene(finish); };
    const std::string steps =
        std::string(enterAsNewPlayer) +
        "sleep 2\nserver push 50302 {\"heroId\":70003}\nsleep 1\ntap storyBtn\nwait 1_1\n";
    ASSERT_EQ(PlaySteps(server, steps, prepare), 0);
}

// In a scripted battle a hero walks the monsters' road, and its arrival wins the battle.
TEST_F(Tutorial, WinsABattleByAWalk) {
    const auto walk = [](const Params& params) {
        if (params.at(0).As<int>() != GuideBattleType::StartGame) return;
        GuideHeroAi::Create("ModelPrefabs/Hero/hero_70002");
    };
    const auto prepare = [&] { QZMsgDispatcher::RegisterMsg(SceneEvent::BATTLE_STATE_EVENT, walk); };
    const std::string steps =
        std::string(enterAsNewPlayer) +
        "tap storyBtn\nwait 1_1\nsleep 0.5\ntap 1_1\nwait wave_2\nsleep 0.5\ntap battleBtn\n"
        "wait startBtn 60\nsleep 0.5\n"
        "drag hero_70009_name 1\nsleep 0.5\ndrag hero_70003_name 2\nsleep 0.5\n"
        "drag hero_70005_name 3\nsleep 0.5\ntap startBtn\nwait newMonsterTipWnd\nsleep 0.5\n"
        "tap Column/closeBtn\nwait winWnd 60\n";
    ASSERT_EQ(PlaySteps(server, steps, prepare), 0);
    EXPECT_TRUE(StoryManager::Instance().IsPassId(110101));
}

TEST(GuideTexts, AreTypedByLettersAndWholeCodes) {
    EXPECT_THAT(GuideViewDialog::CutText("a[ff0000]你[-]b"), ElementsAre("a", "[ff0000]", "你", "[-]", "b"));
    EXPECT_THAT(GuideViewDialog::CutText("A[b"), ElementsAre("A", "[", "b"));
}

TEST(NavigationElements, HoldAPathAndWhatGoesWithIt) {
    struct Case {
        const char *element, *path, *para;
        int code;
    };
    for (const Case& c : {Case{"A/B(3)", "A/B", "3", 0},
                          {"A/B;5", "A/B", "", 5},
                          {"A/B(3);5", "A/B", "", 5},
                          {"A(Clone)", "A", "", 0}}) {
        EXPECT_EQ(NavigationManager::GetPath(c.element), c.path) << c.element;
        EXPECT_EQ(NavigationManager::GetPara(c.element), c.para) << c.element;
        EXPECT_EQ(NavigationManager::GetCode(c.element), c.code) << c.element;
    }
}

// The typed part of a name can only be as long as the server accepts together with the given first part.
TEST_F(Tutorial, TakesAsMuchOfANameAsFits) {
    const std::string answer = "tap nextBtn\nsleep 1\ntap grid/1\nsleep 1\n";
    ASSERT_EQ(PlaySteps(server, enterAsNewPlayer + "open GuideChangeNamePanel\nsleep 1\n" + answer + answer +
                                    "type namePanel/Row/input 西石桥Weststone\ntap sureBtn\nsleep 2\n"),
              0);
    EXPECT_EQ(PlayerInfo::Instance().Name, "Gentle 西石桥W");
}

TEST(PlayersFirstName, FitsHisAnswers) {
    const std::vector<std::vector<int>> rows = {{2, 1}, {3, 2}, {2, 1}};
    EXPECT_THAT(OtherChangeNameCtrl::Nearest(rows, {{0, 2}, {1, 1}}), ElementsAre(0, 2));
    EXPECT_THAT(OtherChangeNameCtrl::Nearest(rows, {{0, 0}, {1, 1}}), ElementsAre());
}

}  // namespace
}  // namespace lordward
