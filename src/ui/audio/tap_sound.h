#pragma once

#include <string>

#include "engine/core/component.h"

namespace lordward {

// What is heard for a tap on its object in place of the usual click.
class TapSound : public Component {
  public:
    std::string sound;
    FIELDS(Component, sound)
};

}  // namespace lordward
