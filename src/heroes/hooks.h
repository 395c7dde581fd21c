// What the heroes ask of the battle above them. It fills these in at start-up; until then there is none.
#pragma once

namespace lordward {

struct HeroInfo;

struct HeroHooks {
    // The hero who is lent to the player for the running battle, or none.
    const HeroInfo* (*lentHero)() = []() -> const HeroInfo* { return nullptr; };
    // The wave of the story that is fought.
    int (*storyWave)() = [] { return 0; };
};

inline HeroHooks heroHooks;

}  // namespace lordward
