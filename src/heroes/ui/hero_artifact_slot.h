#pragma once

#include "engine/ui/widgets.h"
#include "heroes/ui/hero_page.h"

namespace lordward {

// The artifact that a hero wears; a tap leads to its window or, while there is none, to those that the hero
// may wear.
class HeroArtifactSlot : public HeroPage {
  public:
    Ref<Sprite> icon;
    Ref<SceneObject> emptyObj;
    FIELDS(HeroPage, icon, emptyObj)

    void OnCreate() override;
    void Refresh() override;

  private:
    void OnSlot();
};

}  // namespace lordward
