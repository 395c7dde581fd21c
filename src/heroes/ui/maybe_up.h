#pragma once

namespace lordward {

class SceneObject;

namespace GameUtil {

// The small arrow that says "this could grow, and what is missing lies in a stage that is open": at the upper
// left corner, opposite the red dot.
void SetMaybeUp(SceneObject* object, bool shown);

}  // namespace GameUtil

}  // namespace lordward
