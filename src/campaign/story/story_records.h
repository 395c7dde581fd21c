// The player's progress in the story, as the server sends it.
#pragma once

#include <cstdint>

namespace lordward {

class JsonValue;

// The progress in one chapter.
struct ChapterInfo {
    int parentId = 0;
    int waveId = 0;       // the furthest wave
    int star = 0;         // stars of that wave; 0 when it is reached but not won
    int recvChapter = 0;  // above 0: the reward for all stars was taken
    std::int64_t openTime = 0;
    std::int64_t allStartTime = 0;  // when the last star was won

    void Init(const JsonValue& json);
};

// Today's fights of one wave.
struct ElitesStoryFightInfo {
    int waveId = 0;
    int parentId = 0;
    int fightCount = 0;
    int chapterResetCount = 0;  // how often the player has bought new fights
    int revcReward = 0;         // above 0: the reward for using up all fights was taken

    void Load(const JsonValue& json);
};

// The reward for all stars of a chapter.
enum class StoryLimitStartRewardType {
    None = 0,
    Get = 1,
    Supply = 2,  // the stars came too late: the reward has a price
    Got = 3,
    Time = 4,  // the time is over, and stars are missing
};

}  // namespace lordward
