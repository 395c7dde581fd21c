#pragma once

#include "engine/core/component.h"
#include "foundation/system_delegate.h"

namespace lordward {

// A coin that hops out of a beaten monster, spins, and flies to where the player's coins are counted.
class ObjMove : public Component {
  public:
    Ref<SceneObject> obj;
    FIELDS(Component, obj)

    // Moves the coin from its place to `end`. The first coin of several (index 0) always lands at the same
    // place. When the coin arrives, the callback gets the score, and the coin goes back to its pool.
    void Move(Vector3 end, int index, int score, SystemDelegate::IntDelegate callBack);

  private:
    void OnArrived();

    SystemDelegate::IntDelegate callBack_;
    int score_ = 0;
};

}  // namespace lordward
