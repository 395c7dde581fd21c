/*
 * Flies the spark to a point one unit above the hero in half a second; the anger is announced on
 * arrival, before the spark returns to its pool.
 */
#include "battle/controllers/energy_effect.h"

#include "engine/core/scene_object.h"
#include "engine/core/tween.h"
#include "foundation/qz_msg_dispatcher.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

void EnergyEffect::Init(SceneObject* hero, AngerGain gain) {
    gain_ = std::move(gain);
    Tween::MoveTo(Owner(), hero->Position() + Vector3(0, 1, 0), 0.5f)
        .OnDone(Bind<&EnergyEffect::Arrive>(this));
}

void EnergyEffect::Arrive() {
    QZMsgDispatcher::FireMsg(SceneEvent::ON_ADD_ANGER, {gain_});
    EntityMgr::ReclaimObject(Owner()->Name(), Owner());
}

}  // namespace lordward
