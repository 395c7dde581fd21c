#pragma once

namespace lordward {

class SceneObject;

namespace GameUtil {

// The small arrow that says "this could grow, and the missing items can be won in an open stage": at the
// upper left corner, opposite the red dot.
void SetMaybeUp(SceneObject* object, bool shown);

}  // namespace GameUtil

}  // namespace lordward
