#include "battle/units/hero_units.h"

#include <map>

#include "battle/battle_constants.h"
#include "battle/units/agent_hero.h"
#include "heroes/hero_manager.h"

namespace lordward {
namespace {

// Never destroyed, as other objects may still use it at the end of the program.
std::map<int, std::shared_ptr<AgentHero>>& units = *new std::map<int, std::shared_ptr<AgentHero>>;

}  // namespace

std::shared_ptr<AgentHero> HeroUnits::Of(int heroId) {
    std::shared_ptr<AgentHero>& unit = units[heroId];
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(heroId);
    if (unit || !row) return unit;
    unit = NewUnit<AgentHero>();
    unit->Init(AgentType::HERO, false, 0);
    unit->SetConfig(*row, false);
    return unit;
}

void HeroUnits::Clear() {
    for (auto& [id, unit] : units) {
        if (unit) unit->Clear();
    }
}

void HeroUnits::Forget() { units.clear(); }

}  // namespace lordward
