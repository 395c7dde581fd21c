// The game loads what the editors have saved.
#include <gtest/gtest.h>

#include "engine/core/scenes.h"
#include "engine/core/test_data_folder.h"
#include "engine/stage/effect.h"
#include "foundation/qz_msg_dispatcher.h"
#include "home/play_steps.h"
#include "net/platform_meta_data.h"
#include "pvp/pvp_battle_log_manager.h"
#include "tools/editor/battle_editor_scene.h"
#include "ui/models/view_manager.h"

namespace lordward {
namespace {

// Each test gets its own data folder and a running server, then plays steps written as text: wait
// for an object, tap it, type into it, sleep. PlaySteps must return 0 for a run to count, and its
// last argument sets up the run, such as the window to open first.
struct Editors : testing::Test {
    TestDataFolder folder;
    server::GameServer server{{.testers = true}};
    Editors() { server.Start(); }

    int Edit(const std::string& window, const std::string& steps) {
        return PlaySteps(server, "wait " + window + " 60\nsleep 1\n" + steps,
                         [&] { BattleEditorScene::first = window; });
    }
    // Searches every root of the scenes and all that is below it for an Effect that shows exactly
    // this path.
    static bool IsSeen(const std::string& effect) {
        for (const SceneObject* root : Scenes::Roots()) {
            for (const Effect* shown : root->GetAllBelow<Effect>()) {
                if (shown->effect == effect) return true;
            }
        }
        return false;
    }
};

// Goes from the test scene to the editor, back, and on to the game.
TEST_F(Editors, AChangedEffectIsSeenInABattle) {
    constexpr int changedEffect = 2611;
    // Looks for the effect on each time message of the battle, since it may be visible only
    // briefly. With |= one sighting is enough, and later messages can't clear it. The flag is held
    // by reference and has to outlive the run.
    const auto watch = [](bool& isSeen) {
        BattleEditorScene::first = "TestScenePanel";
        QZMsgDispatcher::RegisterMsg(SceneEvent::UPDATE_LEFT_TIME,
                                     [&](const Params&) { isSeen |= IsSeen("Effect/70002/ball_boom"); });
    };
    bool isSeen = false;
    // The steps open the battle editor from the test scene, load model 70002, choose ball_boom for
    // a skill effect and save. The first closeBtn leads back to the test scene, the second on to
    // the game, where a new player fights on the server.
    ASSERT_EQ(
        PlaySteps(server,
                  "wait modelEditorBtn 30\nsleep 0.5\ntap PvpEditorPanel\nwait attackLoadBtn 60\nsleep 1\n"
                  "type attackModelInput 70002\ntap attackLoadBtn\nsleep 1\n"
                  "tap skillEffectItem/effectSelectObj\nsleep 0.5\ntap arrow_hit\nsleep 0.5\n"
                  "tap ball_boom\nsleep 0.5\ntap saveBtn\nsleep 1\ntap closeBtn\n"
                  "wait modelEditorBtn 30\nsleep 0.5\ntap closeBtn\n" +
                      std::string(enterAsNewPlayer) + "server fight\nwait PvpBattleResultPanel 300\n",
                  [&] { watch(isSeen); }),
        0);
    EXPECT_TRUE(isSeen);
    EXPECT_TRUE(ViewManager::Instance().GetEffectEntityById(changedEffect));

    // This run opens no editor. Even with isUseLocalData set, LoadBattleLocalData must then leave
    // the tables alone, so the row that came from the designers' records has to be missing.
    ASSERT_EQ(PlaySteps(server, enterAgain, [] { PlatformMetaData::Instance().isUseLocalData = true; }), 0);
    EXPECT_FALSE(ViewManager::Instance().GetEffectEntityById(changedEffect)) << "it was no editor";
}

// Checks the change in the editor of effects, now and when it is opened again.
TEST_F(Editors, AHeroPlaysWhatIsChanged) {
    // The entry 20004+1 is skill 20004 at level 1, named as EffectEditorCtrl::GetHeroSkills names
    // its entries. The long sleep gives the model time to load.
    const std::string chooseSkill =
        "type heroIdInput 70002\ntap loadModelBtn\nsleep 9\ntap skillIdBtn\nsleep 0.5\ntap 20004+1\nsleep "
        "0.5\n";
    const std::string play = "tap useSkillBtn\nsleep 1.5\n";
    const auto watch = [](bool& isSeen) {
        BattleEditorScene::first = "EffectEditorPanel";
        // The effect is looked for when a hit is reported, under the name that ends in the typed
        // _2.
        QZMsgDispatcher::RegisterMsg(SceneEvent::ON_ATTACK_HIT, [&](const Params&) {
            isSeen |= IsSeen("Effect/70002/arrow_rain_light_2");
        });
    };
    bool isSeenNow = false, isSeenLater = false;
    // The skill is used before saving, so the first flag shows that the preview already plays an
    // unsaved change. Saving comes last, after the question was turned down, and the window then
    // closes without asking.
    ASSERT_EQ(PlaySteps(server,
                        "wait loadModelBtn 30\n" + chooseSkill +
                            "type effectItem0/nameInput _2\nsleep 0.3\n" + play +
                            // A tap on the close button by mistake loses nothing: the editor asks first.
                            "tap closeBtn\nwait ConfirmDlg\nsleep 0.5\ntap buttons/closeBtn\nsleep 0.5\n"
                            "tap saveDataBtn\nsleep 0.5\ntap closeBtn\nsleep 0.5\n",
                        [&] { watch(isSeenNow); }),
              0);
    // Nothing is typed into the effect's name here, so the changed effect can only come from what
    // the first run saved.
    ASSERT_EQ(PlaySteps(server, "wait loadModelBtn 30\n" + chooseSkill + play, [&] { watch(isSeenLater); }),
              0);
    EXPECT_TRUE(isSeenNow);
    EXPECT_TRUE(isSeenLater);
}

// The outcome of a battle as a text: the winner, the rest of health, and the duration.
std::string Outcome(const PvpBattleRecord& record) {
    // Health after each damage is added in the order of the record. A battle of 42 that was won
    // with two hits could read "42 won 900 750", so two texts are equal only if each hit left the
    // same health.
    std::string outcome = std::to_string(record.totalTime) + (record.isAttackWin ? " won" : " lost");
    for (const PvpRoundFrame& frame : record.frames) {
        for (const PvpBattleFrame& battle : frame.frames) {
            const auto* skill = std::get_if<PvpSkillFrame>(&battle.action);
            if (!skill) continue;
            for (const auto& damage : skill->damages) outcome += " " + std::to_string(damage.curHp);
        }
    }
    return outcome;
}

// Fights on the server, then enters the path of the written log in the cheat window and fights
// from it. Both battles must give the same text.
TEST_F(Editors, ABattleIsFoughtAgainFromItsLog) {
    std::vector<std::string> outcomes;
    const auto watch = [&] {
        PlatformMetaData::Instance().isDebugMode = true;
        // Exactly one outcome is expected from each battle, so a missing or repeated message fails
        // the check of the size below.
        QZMsgDispatcher::RegisterMsg(SceneEvent::BATTLE_STATE_EVENT, [&](const Params&) {
            outcomes.push_back(Outcome(*PvpBattleLogManager::Instance().GetRecord()));
        });
    };
    const std::string end =
        "wait PvpBattleResultPanel 300\nsleep 1\ntap closeBgBtn\nwait storyBtn 60\nsleep 1\n";
    const std::string log = DataFolder::Path() + "/client/DebugConfig/PvpBattleLog.json";
    ASSERT_EQ(
        PlaySteps(server,
                  std::string(enterAsNewPlayer) + "server fight\n" + end +
                      "tap cheatBtn\nsleep 0.5\ntype battleLogInput " + log + "\ntap battleLogBtn\n" + end,
                  watch),
        0);
    // Has to be an ASSERT, because the next line reads both elements.
    ASSERT_EQ(outcomes.size(), 2);
    EXPECT_EQ(outcomes[0], outcomes[1]);
}

}  // namespace
}  // namespace lordward
