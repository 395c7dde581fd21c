/*
 * Sends one place through packing and unpacking, and checks the text keys made on the way.
 */
#include "tables/modes/story_ids.h"

#include <gtest/gtest.h>

#include "story_chapter_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"

namespace lordward {
namespace {

TEST(StoryIds, ComposeAndUnpackToTheSamePlace) {
    StoryChapterEntity chapter;
    chapter.set_chapterid(2);
    chapter.set_level(3);
    // A chapter number of two digits shows that both survive.
    chapter.set_id(10);
    StoryChapterWaveEntity wave;
    wave.set_parentid(GetParentId(chapter));
    wave.set_id(9);

    // 2 * 1000 + 3 * 100 + 10 is 2310, and 2310 * 100 + 9 is 231009.
    EXPECT_EQ(GetStoryChapterWaveId(wave), 231009);
    const StoryPlace place = UnpackParentId(wave.ParentId());
    EXPECT_EQ(place.chapterId, 2);
    EXPECT_EQ(place.difficult, 3);
    EXPECT_EQ(place.levelId, 10);

    EXPECT_EQ(ChapterNameKey(chapter), "chapter_2310");
    EXPECT_EQ(WaveTitleKey(wave), "chapter_wave_231009_name");
    EXPECT_EQ(WaveDescKey(wave), "chapter_wave_2310_desc");
}

}  // namespace
}  // namespace lordward
