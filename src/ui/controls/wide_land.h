#pragma once

#include "engine/core/component.h"

namespace lordward {

// A landscape that is laid out for the usual screen grows until it fills a wider one, whenever that changes.
class WideLand : public Component {
  public:
    void OnStart() override { OnLateFrame(); }
    void OnLateFrame() override;
};

}  // namespace lordward
