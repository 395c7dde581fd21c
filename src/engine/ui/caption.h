#pragma once

#include "engine/core/component.h"

namespace lordward {

// On a name or the like beside a thing: who touches it means the thing, which is its parent.
class Caption : public Component {};

}  // namespace lordward
