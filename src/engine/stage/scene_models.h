// Objects of the scene by the path of their resource, for those that have no template of their own.
#pragma once

#include <string>

namespace lordward {

class Camera;
class SceneObject;

// A figure with animator, shadow and hang points, an effect, or whatever models.xml tells for the path.
SceneObject* MakeModel(const std::string& path, SceneObject* parent = nullptr);

// The main camera, looking down on a field of ±15 in x and z. It rests at the origin of its parent, so that
// it can be shaken.
Camera* MakeBattleCamera();

}  // namespace lordward
