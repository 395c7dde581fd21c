#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// The way to the next VIP level, and what tomorrow's login adds to it.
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
