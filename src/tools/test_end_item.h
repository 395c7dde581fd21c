#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// The data that a list keeps about a cell.
struct EndlessItem {
    float itemSize = 0;  // the cell's height with the gap below it
};

// A cell whose height is given by its data.
class TestEndItem : public Component {
  public:
    EndlessItem item;
    Ref<Sprite> bg;
    Ref<Label> lab;
    FIELDS(Component, bg, lab)

    void Init(int size);
};

}  // namespace lordward
