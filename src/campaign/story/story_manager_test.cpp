/*
 * Checks how story progress decides which waves are open, what a fight costs and which rewards can
 * be taken. The fixture fills two small tables, has the manager read them with Init and sets the
 * condition for difficulty 2. The tests then feed it JSON shaped like the server's records and ask
 * the singleton about waves by full id, such as 110102 for wave 2 of chapter 1101. Progress lives
 * in that one shared manager and records add to it, so tests that loop over cases call Init before
 * each one.
 */
#include "campaign/story/story_manager.h"

#include "engine/core/checked.h"
#include "game_config_chapter.pb.h"
#include "game_config_chapter_wave.pb.h"
#include "player/player_test.h"
#include "tables/modes/story_ids.h"

namespace lordward {
namespace {

// Two pages at difficulty 1, with chapters of two waves, and a chapter at difficulty 2.
struct StoryManagerTest : PlayerTest {
    StoryManagerTest() {
        std::string chapters, waves;
        // In a parent id the thousands are the page, the hundreds the difficulty and the rest the
        // chapter on that page: 2101 is page 2, difficulty 1, chapter 1.
        for (int parentId : {1101, 1102, 2101, 1201}) {
            const StoryPlace place = UnpackParentId(parentId);
            chapters +=
                FormatText("root {{ id: {0} chapterId: {1} level: {2} boxStar: [3, 6] timeLimit: 2 }} ",
                           place.levelId, place.chapterId, place.difficult);
            for (int id : {1, 2}) {
                // Only 110101 and 120101 get preId 0, which gives each difficulty one starting
                // wave. The second wave of each chapter is its boss.
                const bool isFirst = id == 1 && (parentId == 1101 || parentId == 1201);
                waves += FormatText("root {{ id: {0} parentId: {1} preId: {2} isBoss: {3} fightCount: 10 }} ",
                                    id, parentId, isFirst ? 0 : 1, id == 2 ? 1021 : 0);
            }
        }
        GiveTable<GameConfigChapter>(chapters);
        GiveTable<GameConfigChapterWave>(waves);
        // The tables must be in place before this call, because Init builds the manager's indexes
        // from them.
        Story().Init();
        // A full wave id and a player level: difficulty 2 needs a victory in 110102 and level 5.
        GlobalConfig::Instance().passLevelForDifficulty = {110102, 5};
    }
    // The manager is a singleton that would outlive the test, so it goes here, before the base
    // fixture is torn down.
    ~StoryManagerTest() override { StoryManager::Dispose(); }

    static StoryManager& Story() { return StoryManager::Instance(); }
    // Dereferences the furthest wave, so progress must have been loaded first.
    static int Next() { return GetStoryChapterWaveId(*Story().curMaxStoryChapterWaveConfig); }
    // Wraps one chapter record the way a push does. It adds to the progress so far and does not
    // reset it.
    static void Record(const std::string& text) {
        Story().UpdateChapterInfo(Json(R"({"data":)" + text + "}"));
    }
};

TEST_F(StoryManagerTest, ARepeatedWaveStopsTheLoad) {
    GiveTable<GameConfigChapterWave>("root { id: 1 parentId: 1101 } root { id: 1 parentId: 1101 }");
    EXPECT_THROW(Story().Init(), WrongData);
}

TEST_F(StoryManagerTest, EachVictoryOpensTheNextWaveAndNoOther) {
    struct Case {
        const char* record;
        int next;
        std::vector<int> open, closed, passed;
    };
    // Columns are the records, the expected next wave, then open, closed and passed waves. A wave
    // with 0 stars stays the next one. A record for 1102 alone also makes 110101 passed, since it
    // lies in an earlier chapter. After 210102 there is no further wave, so it stays the next one.
    // Chapter 9101 is not in the table and its record is ignored.
    const Case cases[] = {
        {R"([])", 110101, {110101}, {110102, 110201}, {}},
        {R"([{"chapterId":1101,"waves":[{"id":1,"star":2}]}])", 110102, {110101, 110102}, {110201}, {110101}},
        {R"([{"chapterId":1101,"waves":[{"id":1,"star":2},{"id":2,"star":0}]}])",
         110102,
         {110102},
         {110201},
         {110101}},
        {R"([{"chapterId":1101,"waves":[{"id":1,"star":2},{"id":2,"star":1}]}])",
         110201,
         {110201},
         {110202},
         {110102}},
        {R"([{"chapterId":1102,"waves":[{"id":2,"star":1}]}])",
         210101,
         {110101, 210101},
         {210102},
         {110101, 110202}},
        {R"([{"chapterId":2101,"waves":[{"id":2,"star":1}]}])", 210102, {210102}, {}, {210102}},
        {R"([{"chapterId":9101,"waves":[{"id":1,"star":3}]}])", 110101, {110101}, {110102}, {}},
    };
    for (const Case& test : cases) {
        // The last case expects 110101 right after one that reached 210102, so earlier progress
        // has to be dropped here.
        Story().Init();
        Story().NetLoadChapterInfo(Json(test.record));
        EXPECT_EQ(Next(), test.next) << test.record;
        for (int wave : test.open) EXPECT_TRUE(Story().IsOpen(wave)) << test.record << wave;
        for (int wave : test.closed) EXPECT_FALSE(Story().IsOpen(wave)) << test.record << wave;
        for (int wave : test.passed) EXPECT_TRUE(Story().IsPassId(wave)) << test.record << wave;
    }
}

TEST_F(StoryManagerTest, HarderLevelsNeedAVictoryAndALevel) {
    Record(R"({"chapterId":1101,"waves":[{"id":1,"star":1},{"id":2,"star":1}]})");
    Player().SetLevel(4);
    EXPECT_FALSE(Story().IsOpen(120101));
    Player().SetLevel(5);
    EXPECT_TRUE(Story().IsOpen(120101));
    // Without any record at difficulty 2, only its first wave is open.
    EXPECT_FALSE(Story().IsOpen(120102));
    GlobalConfig::Instance().passLevelForDifficulty = {110102};
    EXPECT_FALSE(Story().IsOpenLevel(2)) << "half a condition";
}

TEST_F(StoryManagerTest, BossesAreFreeUntilTheyAreBeaten) {
    const auto isCost = [](int wave) { return Story().IsCost(*Story().GetWaveById(wave)); };
    EXPECT_TRUE(isCost(110101));
    EXPECT_FALSE(isCost(110102));
    Record(R"({"chapterId":1101,"waves":[{"id":2,"star":1}]})");
    EXPECT_TRUE(isCost(110102));
}

TEST_F(StoryManagerTest, AStarBoxCanBeTakenOnce) {
    Record(R"({"chapterId":1101,"waves":[{"id":1,"star":3}],"recvInfo":[]})");
    EXPECT_TRUE(Story().CanGetReward(1101, 1, 3));
    // The second box needs 6 stars and the chapter has 3.
    EXPECT_FALSE(Story().CanGetReward(1101, 2, 6));
    EXPECT_TRUE(Story().ShowRed());
    Record(R"({"chapterId":1101,"waves":[],"recvInfo":[1]})");
    EXPECT_EQ(Story().GetStartCountByParentId(1101), 3) << "waves that a record leaves out keep their stars";
    EXPECT_FALSE(Story().ShowRed());
    Record(R"({"chapterId":1201,"waves":[{"id":1,"star":3}],"recvInfo":[]})");
    EXPECT_FALSE(Story().CanGetReward(1201, 1, 3)) << "only the first difficulty has boxes";
}

TEST_F(StoryManagerTest, AllStarsInTimeBringTheRewardForNothing) {
    using enum StoryLimitStartRewardType;
    constexpr const char* all = R"("waves":[{"id":1,"star":3},{"id":2,"star":3}])";
    constexpr const char* some = R"("waves":[{"id":1,"star":3},{"id":2,"star":2}])";
    // The limit of 2 hours is 7200 seconds, so with an opening at 1000 the last moment in time is
    // 8200, and 8201 is late. A reward already received wins over a late finish. Without all stars
    // the state turns to Time exactly 7200 seconds after the opening, and a chapter with no
    // opening time stays at None.
    const std::pair<std::string, StoryLimitStartRewardType> cases[] = {
        {FormatText(R"("openTime":1000,"fullStartTime":8200,{0})", all), Get},
        {FormatText(R"("openTime":1000,"fullStartTime":8201,{0})", all), Supply},
        {FormatText(R"("openTime":1000,"fullStartTime":9000,"recvChapter":1,{0})", all), Got},
        {FormatText(R"("openTime":{0},{1})", now - 7200, some), Time},
        {FormatText(R"("openTime":{0},{1})", now - 7199, some), None},
        {some, None},
    };
    for (const auto& [record, state] : cases) {
        Story().Init();
        Record(R"({"chapterId":1101,)" + record + "}");
        EXPECT_EQ(Story().RecviveStoryChapterReward(*Story().GetStoryChapterEntity(1101)), state) << record;
    }
}

TEST_F(StoryManagerTest, FightsAreCountedForADay) {
    const StoryChapterWaveEntity& wave = *Story().GetWaveById(110101);
    GlobalConfig::Instance().eliteChapterResetCost = {10, 20};
    EXPECT_EQ(Story().GetElitesStoryCount(wave), 10);
    EXPECT_EQ(Story().GetCostNum(1101, 1), 10);
    // Kept as a difference, so that the test does not depend on the daily limit itself.
    const int resets = Story().GetElitesResetCount(1101, 1);
    Story().UpdateElitesStoryCount(
        Json(R"({"data":{"id":1,"parentId":1101,"fightCount":10,"resetCount":3,"recvReward":1}})"));
    EXPECT_EQ(Story().GetElitesStoryCount(wave), 0);
    EXPECT_EQ(Story().GetElitesResetCount(1101, 1), resets - 3);
    EXPECT_EQ(Story().GetCostNum(1101, 1), 20) << "the last price holds for all later ones";
    EXPECT_TRUE(Story().IsRevChapterReward(1101, 1));
    Push(R"({"chapterFightInfo":{}})");
    EXPECT_EQ(Story().GetElitesStoryCount(wave), 10) << "a new day";
}

}  // namespace
}  // namespace lordward
