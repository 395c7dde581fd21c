#pragma once

#include "foundation/system_delegate.h"

namespace lordward {

// Whatever stands in for a publishing kit answers as the build record says: at once, late, with a refusal or
// never; but always between two frames, never inside the call.
void AnswerAsKit(SystemDelegate::BoolDelegate answer);

}  // namespace lordward
