/*
 * Feeds the arena manager with server pushes and checks its state as well as the panels and
 * dialogs that depend on it. Tell sends the JSON through the ordinary receiving code, so the
 * registrations made in Init are tested along with the handlers. The cases follow a star task
 * through progress, sharing and replacement, then requests that arrive during a battle or an
 * unfinished task, and at last the reset between two players.
 */
#include "arena/arena/arena_manager.h"

#include <gmock/gmock.h>

#include "arena/arena/arena_stars_panel.h"
#include "arena/arena/arena_stars_share_tips_ctr.h"
#include "arena/start_arena.h"
#include "battle/battle_manager.h"
#include "foundation/loom.h"
#include "game_config_star_buff.pb.h"
#include "net/net_cmd_manager.h"
#include "net/net_receive_manager.h"
#include "player/player_test.h"
#include "social/rank_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {
namespace {

struct ArenaManagerTest : PlayerTest {
    ArenaManagerTest() {
        // The table has to be in place before Arena().Init() reads it. Its winCount is the 3 in
        // the "2/3" expected below.
        GiveTable<GameConfigStarBuff>("root { camp: 2 quality: 1 winCount: 3 }");
        RankManager::Instance().Init();
        Arena().Init();
        NetCmdManager::Instance().InitCmd();
    }

    static ArenaManager& Arena() { return ArenaManager::Instance(); }
    // The data is pasted in as raw JSON, so it must be valid by itself: a code of 59001 with "[]"
    // becomes {"notifyList":[{"resCmd":59001,"data":[]}]}.
    static void Tell(int code, const std::string& data) {
        NetReceiveManager::Instance().HandleNormalCommand(
            Json(FormatText(R"({{"notifyList":[{{"resCmd":{0},"data":{1}}}]}})", code, data)), false);
    }
};

TEST_F(ArenaManagerTest, ATaskGrowsUntilAnotherOneTakesItsPlace) {
    Tell(59000, R"({"buffId":"a","camp":2,"quality":1,"schedule":2,"creator":{"gpId":"me"}})");
    // The reference is used to the end of the test, so the pushes have to update this same object,
    // even when task b replaces a.
    const StarsBuffInfo& task = *Arena().starsBuffInfo;
    Tell(59000, R"({"buffId":"a","schedule":1})");
    EXPECT_EQ(task.GetWinCout(), "2/3") << "an older push came late";

    Tell(59001, R"([{"gpId":"p3","name":"Mira","battleArray":[]}])");
    Tell(59001, "[]");
    EXPECT_FALSE(task.IsShare()) << "these only ask to share it";
    // This push comes as an array and without a buffId, and still belongs to the current task. Its
    // schedule of 5 is shown as 3, the target, and the power is more than 32 bits can hold.
    Tell(59000, R"([{"schedule":5,"shareTo":{"gpId":"p3","battleSword":5000000000}}])");
    EXPECT_TRUE(task.IsShare());
    EXPECT_EQ(task.GetWinCout(), "3/3");
    EXPECT_TRUE(Arena().IsStarRewardRed());

    // A lower schedule is ignored only for the same buffId. A new id starts again at 0, though 3
    // had been reached.
    Tell(59000, R"({"buffId":"b","schedule":0})");
    EXPECT_EQ(task.GetWinCout(), "0/3");
    EXPECT_FALSE(task.IsShare()) << "the new one isn't";
}

// After an offer to everybody the task can't be offered again for a while. A player who asks to share it
// meanwhile waits until the pause is over.
TEST_F(ArenaManagerTest, WhoeverAsksForATaskIsToldOfDuringItsPause) {
    Tell(59000, R"({"buffId":"a","camp":2,"quality":1,"schedule":0})");
    // Puts the end of the pause into the future, so shareBtn has to stay hidden in both rounds;
    // only what stands in its place differs.
    Arena().nextShareTime = now + 100;
    for (const bool isAsked : {false, true}) {
        Arena().hasStarsShareApply = isAsked;
        auto* panel = UIComponent::Create<ArenaStarsPanel>(ArenaStarsPanel::PATH);
        panel->ShowData();
        EXPECT_FALSE(panel->shareBtn->IsActive());
        EXPECT_EQ(panel->waitBtn->IsActive(), !isAsked);
        EXPECT_EQ(panel->askedObj->IsActive(), isAsked);
        panel->End();
    }
}

TEST_F(ArenaManagerTest, WhoAsksDuringABattleIsShownInTheSceneThatFollows) {
    Loom::noop();
    Scenes::SetBuilder(&Templates::BuildScene);
    auto& scenes = *SceneObject::Create("managers")->Add<KXSceneManager>();
    StartArena();
    int shown = 0;
    Arena().showApplicants.Set([&shown] { ++shown; });
    // The request has to arrive while this is set; otherwise it wouldn't have to wait for the next
    // scene.
    BattleManager::Instance().SetIsOnBattle(true);
    Tell(50007, R"([{"type":20}])");
    BattleManager::Instance().SetIsOnBattle(false);
    scenes.LoadScene(std::make_shared<KXScene>("MainScene", KXSceneType::MainScene));
    EXPECT_EQ(shown, 0) << "the battle's scene is still there";
    // Loading the scene isn't enough by itself; the callback runs only once time has moved on.
    Run(1);
    EXPECT_EQ(shown, 1);
}

TEST_F(ArenaManagerTest, NobodyGivesUpAnUnfinishedTaskUnasked) {
    Tell(59000, R"({"buffId":"a","camp":2,"quality":1,"schedule":2})");
    // The player's own task stands at 2 of 3 when p3 offers him another, so applying must first
    // open a dialog that asks him.
    ArenaStarsShareTipsCtr::Create(Json(R"({"buffId":"b","creator":{"gpId":"p3"}})"));
    Touch::Click(Panels().GetOpen<ArenaStarsShareTipsCtr>()->applyBtn);
    EXPECT_TRUE(Panels().IsHaveUIComponentByName("ConfirmDlgTwo"));
}

TEST_F(ArenaManagerTest, AnotherPlayerBeginsAnew) {
    Arena().SetArenaHistoryRankRushReward(
        Json(R"({"top":7,"lastTop":12,"rewardInfo":[{"type":10000,"num":40}]})"));
    // Six fights and gear 1 claimed: the count of 1 comes from that gear, while the waiting reward
    // needs another row with a target of at most 6.
    Arena().SetArenaDailyBattleReward(Json(R"({"currentValue":6,"recvInfo":[1]})"));
    EXPECT_TRUE(Arena().HasSprintReward());
    EXPECT_TRUE(Arena().HasRecivBattleReward());
    EXPECT_EQ(Arena().GetBattleRewardGetCount(), 1);
    Arena().Clear();
    // Fills the tables again, so the checks below fail to find rewards because the player's state
    // is gone, not because there are no rows.
    Arena().Init();
    EXPECT_FALSE(Arena().HasSprintReward());
    EXPECT_FALSE(Arena().HasRecivBattleReward());
    EXPECT_EQ(Arena().myArenaTopRank, 0);
}

}  // namespace
}  // namespace lordward
