/*
 * Builds the unit of a lent hero from its JSON entry. The hero's row is looked up and applied
 * first, then the entry's battle values; without a row the constructor throws MissingData.
 */
#include "battle/units/lent_hero.h"

#include "battle/battle_constants.h"
#include "battle/units/agent_hero.h"
#include "engine/core/checked.h"
#include "foundation/json_value.h"

namespace lordward {

LentHero::LentHero(const JsonValue& entry)
    : info(entry), unit(NewUnit<AgentHero>()), ownerId(entry.Get("gpId").ToString()) {
    info.isAssist = true;
    if (!info.config) throw MissingData("no hero " + std::to_string(info.heroId));
    unit->Init(AgentType::HERO, false, 0);
    unit->SetConfig(*info.config, true);
    unit->baseBattleProp.SetProp(entry.Get("battleProp"));
}

}  // namespace lordward
