/*
 * Switches the animators and effects below its object to unscaled time, and checks each frame
 * whether the real-time end set by Init has come.
 */
#include "ui/controls/particale_animator.h"

#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "engine/stage/animator.h"
#include "engine/stage/effect.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

REGISTER_COMPONENT(ParticaleAnimator);

void ParticaleAnimator::OnCreate() {
    for (Animator* animator : Owner()->GetAllBelow<Animator>(true)) animator->unscaledTime = true;
    for (Effect* effect : Owner()->GetAllBelow<Effect>(true)) effect->unscaledTime = true;
}

void ParticaleAnimator::Init(float endTime) {
    loop_ = endTime == forever;
    end_ = Time::Real() + endTime;
}

void ParticaleAnimator::OnFrame() {
    if (loop_ || Time::Real() < end_) return;
    SceneObject* object = Owner();
    // The component goes first, so that the pooled object doesn't carry a finished timer into its
    // next use.
    object->Remove(this);
    EntityMgr::ReclaimObject(object->Name(), object);
}

}  // namespace lordward
