/*
 * Keeps one count of holders for the whole program and derives the clock's scale from it, while
 * each object's own flag makes a repeated Take or Release harmless.
 */
#include "battle/battle_hold.h"

#include "engine/core/time.h"

namespace lordward {
namespace {

int holders = 0;
float playersSpeed = 1;

void Apply() { Time::SetScale(holders > 0 ? 0 : playersSpeed); }

}  // namespace

void BattleHold::Take() {
    if (isTaken_) return;
    isTaken_ = true;
    ++holders;
    Apply();
}

void BattleHold::Release() {
    if (!isTaken_) return;
    isTaken_ = false;
    --holders;
    Apply();
}

void BattleHold::SetSpeed(float speed) {
    playersSpeed = speed;
    Apply();
}

}  // namespace lordward
