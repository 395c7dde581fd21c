#include "campaign/story/story_ways.h"

#include "campaign/story/map/story_map_controller.h"
#include "campaign/story/story_manager.h"
#include "campaign/story/waves/story_wave_choose_controller.h"
#include "config/language_tool.h"
#include "player/player_info.h"
#include "story_chapter_entity.pb.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

StoryManager& Story() { return StoryManager::Instance(); }

int ParentIdOf(const GotoFucManager::Values& values) {
    return values[1] * 1000 + values[0] * 100 + values[2];
}

}  // namespace

// One value names a difficulty, four of them a wave.
bool IsOpenStory(const GotoFucManager::Values& values, bool tip) {
    if (values.size() == 1) return Story().IsOpenLevel(values[0]);
    if (values.size() != 4) return true;
    const int parentId = ParentIdOf(values);
    if (!Story().IsOpen(values[0], parentId, values[3])) {
        if (tip) WeakTipCtrl::CreateTip("story_not_open");
        return false;
    }
    const StoryChapterEntity* chapter = Story().GetStoryChapterEntity(parentId);
    if (chapter && PlayerInfo::Instance().Level >= chapter->LevelLimit()) return true;
    if (tip && chapter) {
        WeakTipCtrl::Create(LanguageTool::GetText("story_chapter_level_limit", chapter->LevelLimit()));
    }
    return false;
}

GotoFucManager::Opened OpenStory(const GotoFucManager::Values& values) {
    if (values.size() < 2) {
        StoryMapController::Create(values.empty() ? 1 : values[0]);
        return GotoFucManager::Opened::Window;
    }
    if (values.size() == 4) {
        if (!IsOpenStory(values, true)) return GotoFucManager::Opened::Nothing;
        const int parentId = ParentIdOf(values);
        const auto& waves = Story().GetWaveConfigByParentId(parentId);
        if (!waves.empty()) {
            Story().curStoryChapterConfig = Story().GetStoryChapterEntity(parentId);
            StoryWaveChooseController::Create(waves, values[3]);
            return GotoFucManager::Opened::Window;
        }
    }
    StoryMapController::Create(values);
    return GotoFucManager::Opened::Window;
}

}  // namespace lordward
