#pragma once

#include "engine/ui/widgets.h"

class PlayerMainHeroEntity;

namespace lordward {

// One of the lords that a new player can choose.
class GCHeadCtrl : public Component {
  public:
    using Chosen = Callback<void(const PlayerMainHeroEntity*)>;

    Ref<Sprite> head;
    Ref<SceneObject> selectedObj;
    FIELDS(Component, head, selectedObj)

    void Init(const PlayerMainHeroEntity& lord, Chosen chosen);
    void SetSelected(bool selected);
    const PlayerMainHeroEntity* Lord() const { return curEntity; }

  private:
    const PlayerMainHeroEntity* curEntity = nullptr;
};

}  // namespace lordward
