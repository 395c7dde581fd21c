#pragma once

#include "engine/ui/widgets.h"
#include "shop/summon/call_altar_manager.h"

namespace lordward {

// A drawn item on its way into the row: the rarer it is, the larger and brighter.
class CallAltarRewardCell : public Component {
  public:
    Ref<SceneObject> holder;
    Ref<Sprite> glow, rays;
    Ref<Label> nameLab;
    FIELDS(Component, holder, glow, rays, nameLab)

    void Init(const DrawResult& result);
};

}  // namespace lordward
