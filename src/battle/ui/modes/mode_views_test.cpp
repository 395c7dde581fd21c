// What is sent to the server about a line-up and at a start, and which heroes the player may place.
#include "battle/modes/fought_battles_test.h"
#include "battle/ui/modes/mode_view.h"
#include "campaign/checkpoint/random_checkpoint_manager.h"
#include "campaign/hero_trial/hero_trial_manager.h"
#include "config/language_manager.h"
#include "config/vorn_data_config_manager.h"
#include "game_config_chapter.pb.h"
#include "game_config_hero_trial_wave.pb.h"

namespace lordward {
namespace {

// Checks, through ModeView::Current, what the modes send for a line-up and at a start, how the
// story title counts chapters, and which heroes may be placed. A test sets the battle type and the
// data that the view reads, then asks the view and compares its answer. TextOf joins a request's
// code and its fields into one string, so that a single comparison covers both.
struct ModeViewsTest : FoughtBattles {
    // No request gives an empty string, which is how a case says that a mode reports no line-up. A
    // request without fields still shows its braces, as in "22707{}".
    static std::string TextOf(const std::optional<ModeView::Request>& request) {
        return request ? std::to_string(request->code) + JsonUtility::ToString(request->fields) : "";
    }
};

TEST_F(ModeViewsTest, TheServerHearsOfLineUpAndStart) {
    struct Case {
        int battleType;
        const char *lineUp, *start;
    };
    // The fields are compared as text, so the order in which a view adds them counts too: the
    // world boss's team has to come before its index.
    const Case cases[] = {
        {BattleType::PveInstance, R"(20804{"id":3,"parentId":1101,"team":[0,7]})",
         R"(20801{"id":3,"parentId":1101})"},
        {BattleType::PveEndless, R"(22701{"heroIds":[0,7]})", "22707{}"},
        {BattleType::Purgatory, "", R"(23300{"id":12,"team":[0,7]})"},
        {BattleType::TrialStory, R"(23603{"type":2,"level":5,"team":[0,7]})", R"(23600{"type":2,"level":5})"},
        {BattleType::PveWorldBoss, R"(23708{"team":[0,7],"index":-1})", "23706{}"},
        {BattleType::PveHeroTrail, "", R"(23902{"teamInfo":[0,7]})"},
        {BattleType::PveGuildInstance, R"(22557{"teams":[0,7]})", R"(22555{"teams":[0,7]})"},
        {BattleType::PveRandomCheckpoint, "", R"(24301{"teamInfo":[0,7],"costEnergy":8})"},
        {BattleType::PveWildBoss, R"(24410{"team":[0,7]})", R"(24403{"bossId":"b-1","battleArray":[0,7]})"},
        {BattleType::PveChaosInstance, R"(24870{"id":3,"parentId":1101,"team":[0,7]})",
         R"(24871{"id":3,"parentId":1101})"},
        {BattleType::PveStarBattlefieldInstance, R"(26301{"teamInfo":[0,7]})", "26302{}"},
    };
    // This price comes back as costEnergy in the start request of the random checkpoint.
    RandomCheckpointManager::Instance().BattleCostNum = 8;
    const JsonValue team = JsonValue::Array().Add(0).Add(7);
    for (const Case& test : cases) {
        battle.battleType = test.battleType;
        // The battle type is printed on a failure to tell which row broke, and EXPECT lets the
        // loop go on with the rows after it.
        EXPECT_EQ(TextOf(ModeView::Current().LineUpReport(team)), test.lineUp) << test.battleType;
        EXPECT_EQ(TextOf(ModeView::Current().StartRequest(team)), test.start) << test.battleType;
    }
}

TEST_F(ModeViewsTest, ATitleCountsTheChaptersOfAllMaps) {
    VornDataConfigManager::GetInstance().Init();
    LanguageManager& texts = LanguageManager::GetInstance();
    texts.SetLanguage("_en");
    texts.Init();
    battle.battleType = BattleType::PveInstance;
    StoryManager::Instance().battleStoryChapterWaveEntity =
        TestRow<StoryChapterWaveEntity>("id: 4 parentId: 2103");
    // Parent 2103 gives 2 * 10 + 3 - 10 = 13, and the wave is 4. The blank at the end stands
    // before the name of the place, which is empty here.
    EXPECT_EQ(ModeView::Current().Title(), "13-4 ");
    // The language manager is shared, so the English texts are dropped again for the tests that
    // follow.
    texts.SetLanguage("_zh");
    texts.Clear();
}

TEST_F(ModeViewsTest, SomeHeroesMayNotStand) {
    constexpr int ofCampThree = 70003, ofCampTwo = 70002;
    // The camp listed in requireCamps is the one refused: the hero of camp three may not be
    // placed, the one of camp two may.
    SetTable<GameConfigChapter>("root { chapterId: 1 level: 1 id: 1 requireCamps: 3 }");
    // With a battleNum of 1 the empty field has room, and the first hero fills it.
    SetTable<GameConfigHeroTrialWave>("root { id: 1 battleNum: 1 }");
    StoryManager::Instance().Init();
    HeroTrialManager::Instance().Init();
    StoryManager::Instance().battleStoryChapterWaveEntity =
        TestRow<StoryChapterWaveEntity>("id: 3 parentId: 1101");
    Begin(BattleType::PveInstance);
    EXPECT_FALSE(ModeView::Current().MayPlace(ofCampThree, 0));
    EXPECT_TRUE(ModeView::Current().MayPlace(ofCampTwo, 0));

    Begin(BattleType::PveHeroTrail);
    EXPECT_TRUE(ModeView::Current().HasRoom());
    AddHero();
    EXPECT_FALSE(ModeView::Current().HasRoom());
}

}  // namespace
}  // namespace lordward
