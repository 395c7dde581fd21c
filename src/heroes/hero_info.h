#pragma once

class HeroEntity;

namespace lordward {

// A hero that the player owns.
struct HeroInfo {
    int heroId = 0;
    const HeroEntity* config = nullptr;
};

}  // namespace lordward
