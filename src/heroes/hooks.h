// What the heroes ask of the battle and the tutorial above them, which fill these in at start-up; until then
// there is neither.
#pragma once

namespace lordward {

struct HeroInfo;

struct HeroHooks {
    // The hero who is lent to the player for the running battle, or none.
    const HeroInfo* (*lentHero)() = []() -> const HeroInfo* { return nullptr; };
    // The wave of the story that is fought.
    int (*storyWave)() = [] { return 0; };
    // The player raises a hero by all levels that he can pay.
    void (*onOneUpgrade)() = [] {};
};

inline HeroHooks heroHooks;

}  // namespace lordward
