// The requests of the windows of a story wave.
#pragma once

class StoryChapterWaveEntity;

namespace lordward {

class Object;

// Whether the player has the level of the wave's chapter; otherwise he is shown how to raise his level.
bool HasLevelForStory(const StoryChapterWaveEntity& wave);
// Whether the player can pay for a fight; otherwise he is told what is missing, and offered stamina.
bool CanPayStoryFight(const StoryChapterWaveEntity& wave);
// Enters the wave's battle.
void FightStoryWave(const StoryChapterWaveEntity& wave);
// Sweeps the wave, and shows the rewards unless the owner is gone by then.
void SweepStoryWave(const Object* owner, const StoryChapterWaveEntity& wave, int count);

}  // namespace lordward
