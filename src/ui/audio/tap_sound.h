#pragma once

#include <string>

#include "engine/core/component.h"

namespace lordward {

// The sound of a tap on its object, in place of the usual click.
class TapSound : public Component {
  public:
    std::string sound;
    FIELDS(Component, sound)
};

}  // namespace lordward
