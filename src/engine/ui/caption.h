#pragma once

#include "engine/core/component.h"

namespace lordward {

// Marks a name or the like beside a thing: a touch on the caption means the thing, which is its parent.
class Caption : public Component {};

}  // namespace lordward
