#pragma once

#include "engine/ui/input.h"

namespace lordward {

// The field takes no more than one message holds: what is typed is what the others read.
void KeepToOneMessage(Input& field);

}  // namespace lordward
