// The guild's technologies, as its manager knows them.
#include <algorithm>
#include <ranges>

#include "battle/battle_constants.h"
#include "guild/society_manager.h"
#include "technology_level_entity.pb.h"

namespace lordward {

// Replaces what is known of a technology and puts it at the end of the list, because
// GetTechnologyProp searches from the end. The old entry is erased first, which keeps one entry
// per id and ends the life of pointers that GetMyTechnology gave out for it.
void SocietyManager::SetTechnology(const JsonValue& json) {
    const SocietyTechnologyInfo changed(json);
    std::erase_if(guild_.technology,
                  [&](const SocietyTechnologyInfo& known) { return known.id == changed.id; });
    guild_.technology.push_back(changed);
}

void SocietyManager::UpdateTechnologyInfo(const JsonValue& push) {
    // A push without data, or one that comes while societyInfo_ is not set, changes nothing.
    if (!societyInfo_ || push.Get("data").IsNull()) return;
    SetTechnology(push.Get("data"));
}

const SocietyTechnologyInfo* SocietyManager::GetMyTechnology(int techId) const {
    const auto found = std::ranges::find(guild_.technology, techId, &SocietyTechnologyInfo::id);
    return found == guild_.technology.end() ? nullptr : &*found;
}

int SocietyManager::GetMyTechnologyLevel(int techId) const {
    const SocietyTechnologyInfo* known = GetMyTechnology(techId);
    return known ? known->Level() : 0;
}

// Bonuses of one kind don't add up: only the technology that changed last counts.
float SocietyManager::GetTechnologyProp(int prop) const {
    // If A gives 5 and B gives 8 for the same prop, and A was set last, the result is 5. An entry
    // without a row for its level is passed over, so an older one can still count.
    for (const SocietyTechnologyInfo& known : guild_.technology | std::views::reverse) {
        const TechnologyLevelEntity* level = GetTechnologyLevelEntity(known.id, known.Level());
        if (level && level->Prop() == prop) return level->Value();
    }
    return 0;
}

float SocietyManager::GetTechnologyPropForBattleType(int battleType) const {
    if (battleType == BattleType::PveEndless) return GetTechnologyProp(societyTechnologyProp::endlessAttack);
    if (battleType == BattleType::PveWorldBoss) {
        return GetTechnologyProp(societyTechnologyProp::worldBossAttack);
    }
    return 0;
}

}  // namespace lordward
