// What buttons, toggles and the like have in common.
#pragma once

#include <string>

#include "engine/ui/touch.h"

namespace lordward {

class Control : public Touchable {
  public:
    // What a guided step wants of this control; whoever handles the click may read it.
    std::string guideData;
    FIELDS(Touchable, guideData)
};

}  // namespace lordward
