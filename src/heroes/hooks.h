// What the heroes ask of the battle and the tutorial above them, which set these functions at start-up; until
// then there is neither.
#pragma once

namespace lordward {

struct HeroInfo;

struct HeroHooks {
    // The hero that is lent to the player for the running battle, or none.
    const HeroInfo* (*lentHero)() = []() -> const HeroInfo* { return nullptr; };
    // The story wave of the running battle.
    int (*storyWave)() = [] { return 0; };
    // Called when the player raises a hero by all levels that he can pay for.
    void (*onOneUpgrade)() = [] {};
};

inline HeroHooks heroHooks;

}  // namespace lordward
