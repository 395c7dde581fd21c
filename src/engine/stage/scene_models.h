// Objects of the scene by the path of their resource, for resources without a template of their own.
#pragma once

#include <string>

namespace lordward {

class SceneObject;

// A figure with animator, shadow and hang points, an effect, or the object that models.xml describes for the
// path.
SceneObject* MakeModel(const std::string& path, SceneObject* parent = nullptr);

}  // namespace lordward
