#pragma once

#include <memory>
#include <string>

#include "heroes/hero_info.h"

namespace lordward {

class AgentHero;

// A hero whom another player has lent for one battle.
struct LentHero {
    explicit LentHero(const JsonValue& entry);

    HeroInfo info;
    std::shared_ptr<AgentHero> unit;
    std::string ownerId;
};

}  // namespace lordward
