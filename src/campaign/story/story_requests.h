// What the windows of a story wave ask of the server.
#pragma once

class StoryChapterWaveEntity;

namespace lordward {

class Object;

// Whether the player has the level of the wave's chapter; otherwise he is shown what brings it.
bool HasLevelForStory(const StoryChapterWaveEntity& wave);
// Whether the player can pay for a fight; he is told what is missing, and offered stamina.
bool CanPayStoryFight(const StoryChapterWaveEntity& wave);
// Enters the wave's battle.
void FightStoryWave(const StoryChapterWaveEntity& wave);
// Shows what the sweeps have brought, unless the owner is gone.
void SweepStoryWave(const Object* owner, const StoryChapterWaveEntity& wave, int count);

}  // namespace lordward
