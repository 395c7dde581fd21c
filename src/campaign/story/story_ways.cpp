/*
 * Turns a list of numbers into a place in the story, and opens the map or the window of a
 * chapter's waves there. A list of four is checked with IsOpenStory first; other lists go to the
 * map without a check. PrepareWay sets shared state that the wave and result windows use later.
 */
#include "campaign/story/story_ways.h"

#include <algorithm>

#include "campaign/story/map/story_map_controller.h"
#include "campaign/story/story_manager.h"
#include "campaign/story/sweep/story_sweep_result_controller.h"
#include "campaign/story/waves/story_wave_choose_controller.h"
#include "config/language_tool.h"
#include "get_path_entity.pb.h"
#include "player/player_info.h"
#include "story_chapter_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

StoryManager& Story() { return StoryManager::Instance(); }

// The values 2, 3, 4 and 5 give 3 * 1000 + 2 * 100 + 4 = 3204; the wave, 5, isn't part of it. At
// least three values are needed.
int ParentIdOf(const GotoFucManager::Values& values) {
    return values[1] * 1000 + values[0] * 100 + values[2];
}

}  // namespace

// One value names a difficulty, four of them a wave.
bool IsOpenStory(const GotoFucManager::Values& values, bool tip) {
    if (values.size() == 1) return Story().IsOpenLevel(values[0]);
    // Other lengths name no single wave that could be locked, so they count as open.
    if (values.size() != 4) return true;
    const int parentId = ParentIdOf(values);
    if (!Story().IsOpen(values[0], parentId, values[3])) {
        if (tip) WeakTipCtrl::CreateTip("story_not_open");
        return false;
    }
    const StoryChapterEntity* chapter = Story().GetStoryChapterEntity(parentId);
    if (chapter && PlayerInfo::Instance().Level >= chapter->LevelLimit()) return true;
    // A missing chapter row also refuses the way, but without a tip, as there is no level to name.
    if (tip && chapter) {
        WeakTipCtrl::Create(LanguageTool::GetText("story_chapter_level_limit", chapter->LevelLimit()));
    }
    return false;
}

GotoFucManager::Opened OpenStory(const GotoFucManager::Values& values) {
    if (values.size() < 2) {
        // No values at all means difficulty 1.
        StoryMapController::Create(values.empty() ? 1 : values[0]);
        return GotoFucManager::Opened::Window;
    }
    if (values.size() == 4) {
        if (!IsOpenStory(values, true)) return GotoFucManager::Opened::Nothing;
        const int parentId = ParentIdOf(values);
        const auto& waves = Story().GetWaveConfigByParentId(parentId);
        // A chapter without waves falls through to the map, so the player still gets a window.
        if (!waves.empty()) {
            Story().curStoryChapterConfig = Story().GetStoryChapterEntity(parentId);
            StoryWaveChooseController::Create(waves, values[3]);
            return GotoFucManager::Opened::Window;
        }
    }
    StoryMapController::Create(values);
    return GotoFucManager::Opened::Window;
}

// How often a wave of the campaign can still be fought today; empty for other ways.
std::string FightsLeft(const GetPathEntity& path) {
    const auto& values = path.Params();
    if (path.Function() != WndType::Copy || values.size() < 4) return "";
    // The values 2, 3, 4 and 5 give 320405, and the integer division drops the wave: 3204, as in
    // ParentIdOf.
    const int parentId = (values[1] * 100000 + values[0] * 10000 + values[2] * 100 + values[3]) / 100;
    const auto& waves = StoryManager::Instance().GetWaveConfigByParentId(parentId);
    const auto wave =
        std::ranges::find_if(waves, [&](const auto& entry) { return entry->Id() == values[3]; });
    if (wave == waves.end()) return "";
    return LanguageTool::GetText("get_path_copy_cout", StoryManager::Instance().GetElitesStoryCount(**wave));
}

void PrepareWay(bool toStory, const std::optional<std::vector<Reward>>& wanted) {
    // Set in both cases, so a former search for items doesn't show its list after a later sweep.
    // Without wanted items the old bag stays, but the flag hides it.
    StorySweepResultController::ShowHasItems = wanted.has_value();
    if (wanted) StoryManager::Instance().SetStorySweepBag(*wanted);
    StoryWaveChooseController::createTip = toStory;
}

}  // namespace lordward
