// What the parts of the scene tree share among themselves.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/object.h"

namespace lordward {

class SceneObject;

std::vector<SceneObject*>& SceneRoots();
// Grows with every change of the tree's order, of layers and of what is active: whoever keeps a list of what
// is in the tree sees by it when to look again.
inline std::uint64_t treeVersion = 0;
// Objects to end when the frame is over.
std::vector<ObjectHandle>& ObjectsToEnd();

}  // namespace lordward
