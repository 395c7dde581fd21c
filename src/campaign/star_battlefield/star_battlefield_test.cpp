/*
 * Tests the conditions, the progress data and a change of day during a line-up. The first tests
 * put small tables and JSON states straight into the manager and fill the field with bare agents.
 * The last one plays through the real window against the test server and compares the tips shown
 * at two exits.
 */
#include "battle/battle_test.h"
#include "battle/ui/window/fight_wnd.h"
#include "battle/units/agent_hero.h"
#include "campaign/challenge_test.h"
#include "campaign/star_battlefield/star_battlefield_mgr.h"
#include "foundation/json_utility.h"
#include "foundation/text_format.h"
#include "game_config_hero.pb.h"
#include "game_config_star_chapter.pb.h"
#include "game_config_star_chapter_condition.pb.h"
#include "game_config_star_chapter_wave.pb.h"
#include "heroes/hero_manager.h"

namespace lordward {
namespace {

struct StarBattlefieldTest : Arena {
    // Heroes 1 to 3 are of camp 1, 4 and 5 of camp 2, 6 of camp 3. The odd ones fight with magic.
    StarBattlefieldTest() {
        SetTable<GameConfigHero>(
            "root { id: 1 camp: 1 damageType: 2 } root { id: 2 camp: 1 damageType: 1 }"
            "root { id: 3 camp: 1 damageType: 2 } root { id: 4 camp: 2 damageType: 1 }"
            "root { id: 5 camp: 2 damageType: 2 } root { id: 6 camp: 3 damageType: 1 }");
        SetTable<GameConfigStarChapter>("root { chapterId: 1 } root { chapterId: 2 }");
        SetTable<GameConfigStarChapterWave>(
            "root { id: 1 chapterId: 1 } root { id: 2 chapterId: 1 } root { id: 3 chapterId: 1 }"
            "root { id: 1 chapterId: 2 }");
        HeroManager::Instance().Init();
    }
    static StarBattlefieldMgr& Stars() { return StarBattlefieldMgr::Instance(); }
    // The table has to be set before Init, which indexes its rows, and the state loaded after it,
    // since Init resets the condition's id.
    static void SetCondition(const std::string& row) {
        SetTable<GameConfigStarChapterCondition>(FormatText("root {{ id: 7 {0} }}", row));
        Stars().Init();
        Load(R"({"conditionId":7})");
    }
    static void Load(const std::string& state) { Stars().LoadStarChapterInfo(JsonUtility::ToObject(state)); }
    static void SetHeroes(const std::vector<int>& ids) {
        // Removes the earlier line-up, so each call describes the whole field.
        BattleManager::Instance().agentManager->Clear();
        for (int id : ids) {
            auto hero = std::make_shared<AgentHero>();
            // The conditions find a hero's row by this id and pick agents by their type; no other
            // battle data is needed.
            hero->id = id;
            hero->agentType = AgentType::HERO;
            hero->gpid = std::to_string(id);
            BattleManager::Instance().agentManager->AddAgent(hero);
        }
    }
};

TEST_F(StarBattlefieldTest, AConditionLimitsWhoMayBePlaced) {
    // The field lists the heroes already placed; a replaced id of 0 stands for an empty place.
    struct Case {
        const char* row;
        std::vector<int> field;
        int hero, replaced;
        bool isAllowed;
    };
    // The cases cover both ways to place a hero. With limit 2 for camp 1, hero 3 can't join heroes
    // 1 and 2, but may replace one of them. Replacing hero 4 is refused, because both heroes of
    // camp 1 would stay.
    for (const Case& test : {
             // For type 4 the camps matter: hero 6 may replace hero 4 if that removes camp 2, but
             // not while hero 5 keeps it on the field. In the type 6 case, heroes 1 and 3 both use
             // magic, which is one more than the limit.
             Case{"type: 1 conditionPara: [2, 1]", {1, 2}, 3, 0, false},
             Case{"type: 1 conditionPara: [2, 1]", {1, 2}, 3, 1, true},
             Case{"type: 1 conditionPara: [2, 1]", {1, 2, 4}, 3, 4, false},
             Case{"type: 1 conditionPara: [2, 1]", {1, 2}, 4, 0, true},
             Case{"type: 2 conditionPara: [2, 1]", {4, 5}, 6, 0, true},
             Case{"type: 3 conditionPara: 2", {1}, 4, 0, false},
             Case{"type: 3 conditionPara: 2", {4}, 5, 4, false},
             Case{"type: 4 conditionPara: 2", {1, 4}, 2, 0, true},
             Case{"type: 4 conditionPara: 2", {1, 4}, 6, 0, false},
             Case{"type: 4 conditionPara: 2", {1, 4}, 6, 4, true},
             Case{"type: 4 conditionPara: 2", {1, 4, 5}, 6, 4, false},
             Case{"type: 6 conditionPara: [1, 2]", {1}, 3, 0, false},
         }) {
        SetCondition(test.row);
        SetHeroes(test.field);
        EXPECT_EQ(Stars().IsCanUpHero(test.hero, test.replaced), test.isAllowed)
            << test.row << ": " << test.hero << " for " << test.replaced;
    }
}

TEST_F(StarBattlefieldTest, ABattleStartsOnceTheConditionIsMet) {
    SetCondition("type: 5 conditionPara: 2");
    // Both heroes are of camp 1, so there is one camp where two are needed.
    SetHeroes({1, 2});
    EXPECT_NE(Stars().Obstacle(), "");
    SetHeroes({1, 4});
    EXPECT_EQ(Stars().Obstacle(), "");
    // Hero 4 of the now banned camp 2 is still on the field. The row needs a description here,
    // because a ban's tip at the start is the text of the condition itself.
    SetCondition("type: 3 conditionPara: 2 conditionDesc: \"star_condition_3\"");
    EXPECT_NE(Stars().Obstacle(), "") << "the line-up is older than the condition";
}

TEST_F(StarBattlefieldTest, TheLastPassedWaveTellsTheNext) {
    Stars().Init();
    Load(R"({"chapterInfo":[{"chapterId":1,"waves":[1,2],"recvChapter":1}],"currChapterId":1})");
    EXPECT_EQ(Stars().GetCurrentWave()->Id(), 3);
    EXPECT_EQ(Stars().GetChapterWaveInfo(1)->leftWave, 1);
    // All three waves of chapter 1 are passed and chapter 2 has no entry yet, so there is nothing
    // to fight.
    Load(R"({"chapterInfo":[{"chapterId":1,"waves":[1,2,3]}],"currChapterId":2})");
    EXPECT_TRUE(Stars().GetChapterWaveInfo(1)->isPassed);
    EXPECT_FALSE(Stars().GetCurrentWave());
    // The first call after Init gives true in any case; the unclaimed chest would do so as well.
    EXPECT_TRUE(Stars().ShowRed());
    // The first call is used up and the chest is claimed, so no reason for a dot remains. The
    // current chapter isn't sent and keeps its value.
    Load(R"({"chapterInfo":[{"chapterId":1,"waves":[1,2,3],"recvChapter":1}]})");
    EXPECT_FALSE(Stars().ShowRed());
}

struct StarBattlefieldPlay : ChallengeTest {};

TEST_F(StarBattlefieldPlay, WhoLinesUpAtMidnightSeesTheNewCondition) {
    std::vector<std::string> seen;
    const std::string lineUp = "tap battleBtn\nwait startBtn 60\nsleep 1\n",
                      leave = "tap quitBattleBtn\nsleep 3\n";
    // The player lines up twice, and the day changes during the second time, before leaving.
    const std::string steps =
        "open StarBattlefieldPanel\nsleep 1\n" + lineUp + leave + lineUp + "server day\nsleep 3\n" + leave;
    EXPECT_EQ(PlaySteps(server, enterAgain + steps,
                        [&] {
                            // The tip is read on quitting, so there is one entry for each visit:
                            // the first from before the change of day, the second from after it.
                            QZMsgDispatcher::RegisterMsg(SceneEvent::ON_QUIT_BATTLE, [&](const Params&) {
                                seen.push_back(FightWnd::Instance()->upTipLab->Text());
                            });
                        }),
              0);
    // Stops the test here if an exit is missing, since the next line reads both entries.
    ASSERT_EQ(seen.size(), 2U);
    EXPECT_NE(seen[0], seen[1]);
}

}  // namespace
}  // namespace lordward
