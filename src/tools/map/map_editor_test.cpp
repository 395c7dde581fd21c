/*
 * Tests the editor from the designer's taps down to the files. The first test makes a map through
 * the panels, plays it to its victory as a new player, and then looks at the rows that the game
 * used. The others work on the records directly: how jumps are renumbered, what counts as unsaved,
 * and that a reset which fails halfway leaves the files alone.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "battle/battle_manager.h"
#include "battle/hooks.h"
#include "battle/map/game_mgr.h"
#include "battle/waves/monster_manager.h"
#include "campaign/story/story_manager.h"
#include "config/vorn_data_manager.h"
#include "engine/core/test_data_folder.h"
#include "foundation/qz_msg_dispatcher.h"
#include "home/play_steps.h"
#include "map_path_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "tools/editor/battle_editor_scene.h"
#include "tools/map/map_editor_ctrl.h"
#include "tools/map/map_editor_mgr.h"

namespace lordward {
namespace {

using testing::ElementsAre;

// Makes a path of three points from left to right, a second path that is deleted again, a jump
// from point 2 to point 3, a wave of two monsters, one tower and the main hero. Each panel is
// saved before the next one is opened. The popups' entries are tapped by their place on the
// screen, so a change of the layout can break these steps.
constexpr const char* makeMap = R"(
wait loadSceneBtn 60
sleep 1
tap setPathBtn
tap newPathBtn
tap addBtn
drag setPathPanel1 @460,420
tap addBtn
drag setPathPanel2 @830,460
tap addBtn
drag setPathPanel3 @1200,420
tap saveCurAllPointsBtn
sleep 0.3
tap newPathBtn
tap addBtn
drag setPathPanel1 @700,200
tap deletePathBtn
sleep 0.3
tap setJumpPointBtn
tap addNewJumPointBtn
tap startPopup
tap @103,289
tap endPopup
tap @285,333
tap saveBtn
sleep 0.3
tap setMonsterBtn
tap addWaveBtn
tap apperaConditionPopup
tap ground/1
type pathIdInput 1
type monsterIdInput 1011
type monsterNumInput 2
type intervalTimeInput 2
tap saveBtn
sleep 0.3
tap setTowerBtn
tap addBtn
drag setTowerPanel1 @830,380
tap saveBtn
sleep 0.3
tap setMainHeroBtn
drag setMainHeroPanel1 @1200,420
tap saveBtn
sleep 0.3
tap enterGameBtn
)";

// Opens the first level from the story, drags a hero into place, starts the battle and waits for
// the victory. The window about the new monster has to be closed on the way.
constexpr const char* playMap = R"(
tap storyBtn
wait 1_1
sleep 0.5
tap 1_1
wait wave_2
sleep 0.5
tap battleBtn
wait startBtn 60
sleep 0.5
drag hero_70009_name 0
sleep 0.5
tap startBtn
wait newMonsterTipWnd
sleep 0.5
tap Column/closeBtn
wait winWnd 200
)";

TEST(MapEditor, AMapMadeFromNothingIsPlayed) {
    TestDataFolder folder;
    server::GameServer server({.tables = BINARY_DIR "/assets/Config"});
    server.Start();
    std::size_t bases = 0;
    const auto prepare = [&] {
        // The tower bases are counted when the battle starts, as they belong to the running game
        // and can't be counted after the steps. The handler writes to a local variable of the
        // test, which outlives the steps.
        QZMsgDispatcher::RegisterMsg(SceneEvent::ON_BATTLE_START, [&](const Params&) {
            bases = GameMgr::Instance()->towerBottomDic.size();
            BattleManager::Instance().SetBattleTimeScale(6);
        });
    };
    BattleEditorScene::first = MapEditorCtrl::PATH;
    ASSERT_EQ(PlaySteps(server, makeMap + std::string(enterAsNewPlayer) + playMap, prepare), 0);
    // The designer placed one tower, and it has to replace the towers of the table, not add to
    // them.
    EXPECT_EQ(bases, 1);
    const StoryChapterWaveEntity& wave = *StoryManager::Instance().GetWaveById(110101);
    ASSERT_EQ(wave.waves_size(), 1);
    EXPECT_EQ(wave.waves(0).monsternum(), 2);
    const auto& points = MonsterManager::Instance().GetMapPathConfigById(1)->pathpoints();
    ASSERT_EQ(points.size(), 3);
    // Only the sides are compared, because the exact places depend on how the camera projects the
    // dragged points.
    EXPECT_LT(points[0].x(), -10);
    EXPECT_GT(points[2].x(), 10);
    const auto& jumps = MonsterManager::Instance().GetMapPathConfigById(1)->specialpath();
    ASSERT_EQ(jumps.size(), 1);
    EXPECT_EQ(jumps[0].start(), 2);
    EXPECT_EQ(jumps[0].end(), 3);
    // In the editor 0 means that no path is shown, so no row may have been laid under that number.
    EXPECT_FALSE(MonsterManager::Instance().GetMapPathConfigById(0));
}

std::vector<std::pair<int, int>> JumpsWithout(int point, std::vector<MapEditorSpecialPath> jumps) {
    MapMonsterPathConfig path;
    // The jumps below reach up to point 6, and RemovePoint needs a point with the given number.
    path.pathPoints.resize(6);
    path.specialPath = std::move(jumps);
    path.RemovePoint(point);
    std::vector<std::pair<int, int>> left;
    for (const MapEditorSpecialPath& jump : path.specialPath) left.emplace_back(jump.start, jump.end);
    return left;
}

TEST(MapEditor, JumpsKeepTheirPointsWhenAnotherIsRemoved) {
    const std::vector<MapEditorSpecialPath> jumps{{1, 2}, {3, 4}, {4, 6}};
    // Two jumps touch point 4 and go with it. The one from 1 to 2 lies before it and keeps its
    // numbers.
    EXPECT_THAT(JumpsWithout(4, jumps), ElementsAre(std::pair(1, 2)));
    // No jump touches point 5, so all stay, but point 6 is now the fifth and the last jump ends
    // there.
    EXPECT_THAT(JumpsWithout(5, jumps), ElementsAre(std::pair(1, 2), std::pair(3, 4), std::pair(4, 5)));
    // The first jump loses its end and goes. Both others lie behind point 2, so each of their
    // numbers falls by one.
    EXPECT_THAT(JumpsWithout(2, jumps), ElementsAre(std::pair(2, 3), std::pair(3, 5)));
}

TEST(MapEditor, KnowsWhatIsNotWritten) {
    TestDataFolder folder;
    MapEditorMgr& editor = MapEditorMgr::Instance();
    editor.InitConfig();
    EXPECT_FALSE(editor.IsChanged());
    // This changes the record in memory only, so the file is now behind.
    editor.GetCurMapChapterWaveConfig().tower = {{1, 0, 2}};
    EXPECT_TRUE(editor.IsChanged());
    ASSERT_TRUE(editor.SaveMonsterWaveJson());
    EXPECT_FALSE(editor.IsChanged());

    // Without the old manager the tower can only come from the file. The reference from above must
    // not be used after this.
    MapEditorMgr::Dispose();
    MapEditorMgr::Instance().InitConfig();
    EXPECT_THAT(MapEditorMgr::Instance().CurMapChapterWaveConfig().tower, ElementsAre(Vector3(1, 0, 2)));
    EXPECT_FALSE(MapEditorMgr::Instance().IsChanged());
}

TEST(MapEditor, AResetWritesBothFilesOrNone) {
    constexpr int own = 99;
    TestDataFolder folder;
    MapEditorMgr& editor = MapEditorMgr::Instance();
    editor.records.paths[own].pathPoints = {{1, 0, 2}};
    ASSERT_TRUE(editor.SavePathJson());
    // A folder that isn't empty takes the place of the waves' file, so that file can't be written,
    // while the paths' file could be.
    std::filesystem::create_directories(
        VornDataManager::GetStoredPath("GameConfigChapterWave", "MapEditorConfig/{0}") + "/in the way");
    EXPECT_FALSE(editor.TransServerToLocalFile());
    MapRecords stored;
    stored.Load();
    // The reset would have written only the tables' paths. That the designer's own path is still
    // in the file shows that the first file wasn't replaced either.
    EXPECT_TRUE(stored.paths.contains(own));
}

}  // namespace
}  // namespace lordward
