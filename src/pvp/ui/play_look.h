// What the windows of a battle show, by the number of the battle's play (PvpPlayNum).
#pragma once

#include <string>

#include "engine/graphics/color.h"

class PvpBattleFunctionEntity;

namespace lordward {

struct PvpBattleCampPlayerInfo;

enum class PvpResultKind { None, Single, Multi, Damage };

struct PlayLook {
    PvpResultKind result = PvpResultKind::None;
    bool hasRows = false;     // rows with all players of both sides, at the foot
    bool showsCamps = false;  // cards of those who meet, before each round
    bool showsStart = false;  // a sign that the round begins
};
PlayLook LookOf(const PvpBattleFunctionEntity& play);

// A wave of monsters is shown as the first of them.
int HeadOf(const PvpBattleCampPlayerInfo& player);
int LevelOf(const PvpBattleCampPlayerInfo& player);
std::string NameOf(const PvpBattleCampPlayerInfo& player);
// A player's power; for a wave the name of its monsters.
std::string PowerOf(const PvpBattleCampPlayerInfo& player);

// The colour by which the player finds his own name, or his guild's, in a result.
Color ColorOfName(bool isOwn);

}  // namespace lordward
