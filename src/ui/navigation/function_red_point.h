#pragma once

#include "ui/navigation/wnd_type.h"

namespace lordward {

class SceneObject;

namespace GameUtil {

// The red dot of something that belongs to a function. It only shows when the player's level opens the
// function. Tells whether it shows.
bool SetRedPoint(SceneObject* parent, bool isActivited, WndType::Id function);

}  // namespace GameUtil

}  // namespace lordward
