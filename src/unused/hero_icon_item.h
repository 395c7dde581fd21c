#pragma once

#include "engine/ui/widgets.h"

class HeroEntity;

namespace lordward {

// A hero's head and nothing else.
class HeroIconItem : public Component {
  public:
    Ref<Sprite> icon;
    FIELDS(Component, icon)

    static HeroIconItem& Create(SceneObject* parent);

    void SetInfo(const HeroEntity& config);

    void OnCreate() override;

  private:
    const HeroEntity* curHeroConfig_ = nullptr;
};

}  // namespace lordward
