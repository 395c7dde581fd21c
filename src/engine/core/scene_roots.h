// Functions that the parts of the scene tree share.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/object.h"

namespace lordward {

class SceneObject;

std::vector<SceneObject*>& SceneRoots();
// Grows with every change of the tree's order, of layers and of what is active: a kept list of the tree's
// objects is out of date when this number has changed.
inline std::uint64_t treeVersion = 0;
// Objects to end when the frame is over.
std::vector<ObjectHandle>& ObjectsToEnd();

}  // namespace lordward
