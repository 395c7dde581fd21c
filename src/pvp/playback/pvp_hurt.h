#pragma once

#include <cstdint>

#include "pvp/simulation/battle_record.h"

namespace lordward {

class PvpActionPlayer;
class SceneObject;

// A number that rises from a fighter, or a word for what kept him from harm. Nothing for a plain 0.
void ShowPvpHurt(const PvpActionPlayer& player, PvpSkillActionType type, std::int64_t value,
                 SceneObject* parent);

}  // namespace lordward
