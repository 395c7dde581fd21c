#pragma once

#include <cstdint>

#include "pvp/simulation/battle_record.h"

namespace lordward {

class PvpActionPlayer;
class SceneObject;

// Where the numbers of a fighter begin, as he stands now. A number begins where he was when it was due to
// come.
Vector3 PvpHurtPlace(const PvpActionPlayer& player);
// A number that rises, or a word for what kept somebody from harm. Nothing for a plain 0.
void ShowPvpHurt(Vector3 place, PvpSkillActionType type, std::int64_t value, SceneObject* parent);

}  // namespace lordward
