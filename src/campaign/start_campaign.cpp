#include "campaign/start_campaign.h"

#include "battle/modes/mode_hooks.h"
#include "battle/ui/view_hooks.h"
#include "campaign/story/story_manager.h"
#include "story_chapter_entity.pb.h"

namespace lordward {

namespace {
StoryManager& Story() { return StoryManager::Instance(); }
}  // namespace

void StartCampaign() {
    modeHooks.story.wave = [] { return Story().battleStoryChapterWaveEntity; };
    modeHooks.story.setWave = [](const StoryChapterWaveEntity& wave) {
        Story().battleStoryChapterWaveEntity = Story().curStoryChapterWaveConfig = &wave;
    };
    modeHooks.story.isCost = [](const StoryChapterWaveEntity& wave) { return Story().IsCost(wave); };
    modeHooks.story.music = [](int parentId) {
        const StoryChapterEntity* chapter = Story().GetStoryChapterEntity(parentId);
        return chapter ? chapter->SceneMusic() : "";
    };
    modeHooks.story.updateChapterInfo = [](const JsonValue& data) { Story().UpdateChapterInfo(data); };

    battleViewHooks.story.bannedCamps = [](int parentId) {
        const StoryChapterEntity* chapter = Story().GetStoryChapterEntity(parentId);
        return chapter ? std::vector<int>(chapter->RequireCamps().begin(), chapter->RequireCamps().end())
                       : std::vector<int>();
    };
    battleViewHooks.story.isOpen = [](int storyId) { return Story().IsOpen(storyId); };
    battleViewHooks.story.isPassed = [](int storyId) { return Story().IsPassId(storyId); };
}

}  // namespace lordward
