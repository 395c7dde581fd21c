#pragma once

#include "engine/core/component.h"

namespace lordward {

// On a button that leads out of the window: where the player has tapped just before it needs longer (see
// Sight).
class WayOut : public Component {};

}  // namespace lordward
