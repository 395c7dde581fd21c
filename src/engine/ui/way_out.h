#pragma once

#include "engine/core/component.h"

namespace lordward {

// On a button that leads out of the window: it never comes to lie under a finger that taps on (see Sight).
class WayOut : public Component {};

}  // namespace lordward
