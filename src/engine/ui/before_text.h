// Keeps a picture right before the text that stands beside it, however long that gets.
#pragma once

#include "engine/core/component.h"

namespace lordward {

class Label;

class BeforeText : public Component {
  public:
    float gap = 10;

    void OnStart() override;
    void OnLateFrame() override;

    FIELDS(Component, gap)

  private:
    Ref<Label> text_;
};

}  // namespace lordward
