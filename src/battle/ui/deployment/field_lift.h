#pragma once

namespace lordward {

// Some maps have bases where the heroes' bar lies: while heroes are placed, the field stands so much higher
// that the lowest base is seen above the bar, and so much farther away that no gate comes under the buttons.
namespace FieldLift {

// The height of what covers the foot of the screen, in units of the interface.
void Raise(float covered);
void Lower();

}  // namespace FieldLift

}  // namespace lordward
