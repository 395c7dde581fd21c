// What the parts of the scene tree share among themselves.
#pragma once

#include <vector>

#include "engine/core/object.h"

namespace lordward {

class SceneObject;

std::vector<SceneObject*>& SceneRoots();
// Objects to end when the frame is over.
std::vector<ObjectHandle>& ObjectsToEnd();

}  // namespace lordward
