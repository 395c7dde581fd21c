// What the windows of a battle show, by the number of its play (PvpPlayNum).
#pragma once

#include <string>

#include "engine/graphics/color.h"

class PvpBattleFunctionEntity;

namespace lordward {

struct PvpBattleCampPlayerInfo;

enum class PvpResultKind { None, Single, Multi, Damage };

struct PlayLook {
    PvpResultKind result = PvpResultKind::None;
    bool hasRows = false;     // all players of both sides, at the foot
    bool showsCamps = false;  // who meets, before each round
    bool showsStart = false;  // a sign that the round begins
};
PlayLook LookOf(const PvpBattleFunctionEntity& play);

// A wave of monsters is shown as the first of them.
int HeadOf(const PvpBattleCampPlayerInfo& player);
int LevelOf(const PvpBattleCampPlayerInfo& player);
std::string NameOf(const PvpBattleCampPlayerInfo& player);
// His power; a wave has the name of its monsters there.
std::string PowerOf(const PvpBattleCampPlayerInfo& player);

// By his own name, or his guild's, the player finds his side of a result.
Color ColorOfName(bool isOwn);

}  // namespace lordward
