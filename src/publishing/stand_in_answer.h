#pragma once

#include "foundation/system_delegate.h"

namespace lordward {

// Gives the answer of a simulated publishing kit as the build record says: at once, late, with a refusal or
// never; but always between two frames, never inside the call.
void AnswerAsKit(SystemDelegate::BoolDelegate answer);

}  // namespace lordward
