#pragma once

namespace lordward {

// Sets the functions through which the layers below show tips, dialogs, the wait mask and texts. Part of the
// start-up.
void StartInterface();

}  // namespace lordward
