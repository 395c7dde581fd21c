/*
 * Counts down an effect's seconds frame by frame and gives its object back to the pool once none
 * are left.
 */
#include "battle/resources/effect_life_time.h"

#include <limits>

#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

void EffectLifeTime::Init(float seconds) { left_ = seconds; }

void EffectLifeTime::OnFrame() {
    left_ -= Time::Delta();
    if (left_ <= 0) EntityMgr::ReclaimObject(Owner()->Name(), Owner());
}

// Somebody else has returned the effect.
void EffectLifeTime::OnHide() {
    // Infinity stays infinite however much is taken off, so the object isn't returned twice. If
    // only a parent was hidden, the count is kept.
    if (!Owner()->IsActiveSelf()) left_ = std::numeric_limits<float>::infinity();
}

}  // namespace lordward
