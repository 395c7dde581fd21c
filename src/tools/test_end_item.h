#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// What a list knows of a cell.
struct EndlessItem {
    float itemSize = 0;  // its height with the gap below it
};

// A cell that is as high as it says.
class TestEndItem : public Component {
  public:
    EndlessItem item;
    Ref<Sprite> bg;
    Ref<Label> lab;
    FIELDS(Component, bg, lab)

    void Init(int size);
};

}  // namespace lordward
