#pragma once

#include "ui/navigation/wnd_type.h"

namespace lordward {

class SceneObject;

namespace GameUtil {

// The red dot of something that belongs to a function: it only shows when the player's level opens that.
// Tells whether it does.
bool SetRedPoint(SceneObject* parent, bool isActivited, WndType::Id function);

}  // namespace GameUtil

}  // namespace lordward
