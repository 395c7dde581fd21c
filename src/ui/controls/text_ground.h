#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A strip or line that belongs to a text: there only while the text is, and as wide as it with `more` around.
class TextGround : public Component {
  public:
    Ref<Label> label;
    float more = 8;
    FIELDS(Component, label, more)

    void OnStart() override { OnLateFrame(); }
    void OnLateFrame() override;
};

}  // namespace lordward
