/*
 * Tests when a draw is kept or replaced, and that a battle holds on to the monsters it began with.
 * The fixture gives a small wave table and sets up the managers. Restart imitates a new start of
 * the client: Init drops the draw from memory, so the next one has to come from the file or be
 * drawn again.
 */
#include "campaign/checkpoint/random_checkpoint_manager.h"

#include "battle/waves/monster_manager.h"
#include "game_config_random_checkpoint_wave.pb.h"
#include "player/player_test.h"
#include "random_wave_monster_dic_entity.pb.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {
namespace {

struct RandomCheckpointTest : PlayerTest {
    RandomCheckpointTest() {
        // Map 1 has 3 + 2 = 5 rounds on two paths, numbers that both tests rely on.
        GiveTable<GameConfigRandomCheckpointWave>(
            "root { id: 1 pathId: [2, 3] waveNum: [3, 2] } root { id: 2 pathId: 1 waveNum: 1 }");
        SceneObject::Create("scenes")->Add<KXSceneManager>();
        MonsterManager::Instance().Init();
        Restart();
    }
    static RandomCheckpointManager& Roads() { return RandomCheckpointManager::Instance(); }
    static void Restart() {
        Roads().Init();
        GoTo(1);
    }
    static void GoTo(int map) {
        Roads().LoadJson(Json(FormatText(R"({{"randomCheckpoint":{{"id":{0},"difficulty":150}}}})", map)));
    }
    // Serialized, so that two draws can be compared as plain strings.
    static std::string Draw() { return Roads().GetMonsterWaveDic()->SerializeAsString(); }
};

TEST_F(RandomCheckpointTest, ADrawLastsUntilTheMapChanges) {
    EXPECT_EQ(
        Roads().GetMonsterWaveDic()->randomcheckpointwavemonsterdic(0).value().chapterwaveroundlist_size(),
        3);
    const std::string first = Draw();
    Restart();
    EXPECT_EQ(Draw(), first);
    GoTo(2);
    EXPECT_NE(Draw(), first);

    GoTo(1);
    Draw();
    // The file still holds a draw for map 1 with paths 2 and 3. The new row has the same id but
    // only path 1, so the map id alone wouldn't reveal that the draw is stale.
    GiveTable<GameConfigRandomCheckpointWave>("root { id: 1 pathId: 1 waveNum: 1 }");
    Restart();
    EXPECT_EQ(Roads().GetMonsterWaveDic()->randomcheckpointwavemonsterdic(0).key(), 1)
        << "the table has changed since";
}

TEST_F(RandomCheckpointTest, ABattleKeepsItsMonstersAndCountsTheSlain) {
    EXPECT_EQ(Roads().GetKillPercent(), 0);
    Roads().OnBattle();
    const BattleLayout::Rounds fought = Roads().GetMonsterInfo();
    ASSERT_EQ(fought.size(), 5u);
    int count = 0;
    for (const auto* round : fought) count += round->MonsterNum();
    GoTo(2);
    Draw();
    // The rounds are compared as pointers, so this holds only if the battle's draw is still the
    // very same object.
    EXPECT_EQ(Roads().GetMonsterInfo(), fought);
    for (int i = 0; i < count / 2; ++i) Roads().SetKillMonsterNum();
    EXPECT_EQ(Roads().GetKillPercent(), int(100.0f * float(count / 2) / float(count)));
}

}  // namespace
}  // namespace lordward
