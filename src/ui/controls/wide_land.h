#pragma once

#include "engine/core/component.h"

namespace lordward {

// Makes a landscape that is laid out for the usual screen grow until it fills a wider one. Follows every
// change of the screen's size.
class WideLand : public Component {
  public:
    void OnStart() override { OnLateFrame(); }
    void OnLateFrame() override;
};

}  // namespace lordward
