#pragma once

#include <string>

namespace lordward {

class SceneObject;

// A pooled effect in the middle of what the main camera sees, which goes where that one goes.
SceneObject* LoadScreenEffect(const std::string& path);

}  // namespace lordward
