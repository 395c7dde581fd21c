/*
 * Packs a story chapter's place into one decimal number, adds two digits for a wave, and builds
 * the text keys on these ids.
 */
#include "tables/modes/story_ids.h"

#include "story_chapter_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"

namespace lordward {

// Level has one digit and Id has two: a Level of 10 or an Id of 100 would carry into the digits
// before it.
int GetParentId(const StoryChapterEntity& chapter) {
    return chapter.ChapterId() * 1000 + chapter.Level() * 100 + chapter.Id();
}

int GetStoryChapterWaveId(const StoryChapterWaveEntity& wave) { return wave.ParentId() * 100 + wave.Id(); }

// 2310 gives 2, then 310 / 100 = 3, then 10.
StoryPlace UnpackParentId(int parentId) {
    return {.chapterId = parentId / 1000, .difficult = parentId % 1000 / 100, .levelId = parentId % 100};
}

std::string ChapterNameKey(const StoryChapterEntity& chapter) {
    return "chapter_" + std::to_string(GetParentId(chapter));
}

std::string WaveTitleKey(const StoryChapterWaveEntity& wave) {
    return "chapter_wave_" + std::to_string(GetStoryChapterWaveId(wave)) + "_name";
}

std::string WaveDescKey(const StoryChapterWaveEntity& wave) {
    return "chapter_wave_" + std::to_string(wave.ParentId()) + "_desc";
}

}  // namespace lordward
