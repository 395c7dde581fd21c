#pragma once

namespace lordward {

// On some maps there are bases where the bar of heroes lies. While heroes are placed, the field is raised
// until the lowest base is seen above the bar, and moved away until no gate lies under the buttons.
namespace FieldLift {

// Raises the field. `covered`: height of the covered foot of the screen, in units of the interface.
void Raise(float covered);
void Lower();

}  // namespace FieldLift

}  // namespace lordward
