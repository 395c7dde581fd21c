#pragma once

#include "engine/ui/widgets.h"
#include "heroes/ui/hero_page.h"

namespace lordward {

// A hero's entry in the atlas of heroes; a tap leads to the window that raises it.
class HeroAtlasSlot : public HeroPage {
  public:
    Ref<Sprite> icon;
    Ref<Label> levelLab;
    FIELDS(HeroPage, icon, levelLab)

    void OnCreate() override;
    void Refresh() override;
};

}  // namespace lordward
