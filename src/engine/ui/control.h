// The base of buttons, toggles and other controls.
#pragma once

#include <string>

#include "engine/ui/touch.h"

namespace lordward {

class Control : public Touchable {
  public:
    // What a step of the tutorial wants of this control; the handler of the click may read it.
    std::string guideData;
    FIELDS(Touchable, guideData)
};

}  // namespace lordward
