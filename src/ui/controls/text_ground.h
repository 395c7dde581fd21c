#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A strip or line behind a text: it shows only while the text does, and is as wide as the text and `more`
// around it.
class TextGround : public Component {
  public:
    Ref<Label> label;
    float more = 8;
    FIELDS(Component, label, more)

    void OnStart() override { OnLateFrame(); }
    void OnLateFrame() override;
};

}  // namespace lordward
