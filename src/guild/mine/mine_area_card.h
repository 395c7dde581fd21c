#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// An area of the mines, and how long the player still holds his point there. A tap shows the area.
class MineAreaCard : public Component {
  public:
    int area = 1;
    Ref<Sprite> ground, icon;
    Ref<Label> timeLab, noMineLab;
    Ref<Slider> bar;
    FIELDS(Component, area, ground, icon, timeLab, noMineLab, bar)

    void Choose(bool isChosen);
    void ShowTime();
};

}  // namespace lordward
