#pragma once

#include <cstdint>

#include "pvp/simulation/battle_record.h"

namespace lordward {

class PvpActionPlayer;
class SceneObject;

// Where the numbers of a fighter begin. A number begins where the fighter stood when the number was due.
Vector3 PvpHurtPlace(const PvpActionPlayer& player);
// Shows a number that rises, or a word for what kept the fighter from harm; nothing for a plain 0.
void ShowPvpHurt(Vector3 place, PvpSkillActionType type, std::int64_t value, SceneObject* parent);

}  // namespace lordward
