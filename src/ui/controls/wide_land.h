#pragma once

#include "engine/core/component.h"

namespace lordward {

// A landscape that is laid out for the usual screen grows until it fills a wider one.
class WideLand : public Component {
  public:
    void OnStart() override;
};

}  // namespace lordward
