// Stands on the number that tells what a tap costs, below the button. See Touch for what that means there.
#pragma once

#include "engine/core/component.h"

namespace lordward {

class PriceTag : public Component {};

}  // namespace lordward
