// The composed ids of story chapters and waves, and the text keys made from them.
//
// Chapter 5 of chapter number 1 at difficulty 1 has the parent id 1105; wave 9 of it has the full id 110509.
#pragma once

#include <string>

class StoryChapterEntity;
class StoryChapterWaveEntity;

namespace lordward {

struct StoryPlace {
    int chapterId = 0;  // chapter number: the page of the story map
    int difficult = 0;  // 1 to 4
    int levelId = 0;    // the chapter's number on its page, from 1
};

int GetParentId(const StoryChapterEntity& chapter);
int GetStoryChapterWaveId(const StoryChapterWaveEntity& wave);
StoryPlace UnpackParentId(int parentId);

std::string ChapterNameKey(const StoryChapterEntity& chapter);
std::string WaveTitleKey(const StoryChapterWaveEntity& wave);
// All waves of a chapter share one description.
std::string WaveDescKey(const StoryChapterWaveEntity& wave);

}  // namespace lordward
