#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// The player's progress to the next VIP level, and the points that tomorrow's login adds.
class VipProgress : public Component {
  public:
    Ref<Label> levelLab, loginLab, scoreLab;
    Ref<Slider> bar;
    OptionalRef<Label> nextLab;
    OptionalRef<SceneObject> nextObj;
    FIELDS(Component, levelLab, loginLab, scoreLab, bar, nextLab, nextObj)

    void Refresh();
};

}  // namespace lordward
