#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// The look of an on/off switch: a ground and a knob.
class LockToggleCtrl : public Component {
  public:
    Ref<Sprite> bgSp;
    Ref<SceneObject> toggleGo;
    FIELDS(Component, bgSp, toggleGo)

    void SetLock(bool isLock);
};

}  // namespace lordward
