#pragma once

#include "engine/core/object.h"
#include "engine/stage/box_collider.h"

namespace lordward {

// What a component that wants to know about a trigger volume on its object derives from, beside Component.
class TriggerListener {
  public:
    virtual ~TriggerListener() = default;
    virtual void OnTriggerEnter(BoxCollider&) {}
    virtual void OnTriggerStay(BoxCollider&) {}
    virtual void OnTriggerExit(BoxCollider&) {}
};

// A box that tells the listeners on its object, at each fixed step, what enters it, stays in it and leaves
// it.
class TriggerVolume : public BoxCollider {
  public:
    void OnFixedStep() override;
    void OnHide() override;

  private:
    void Tell(void (TriggerListener::*event)(BoxCollider&), BoxCollider& collider);

    std::vector<Ref<BoxCollider>> inside_;
};

}  // namespace lordward
