#pragma once

#include <vector>

#include "engine/ui/widgets.h"

namespace lordward {

// The dot that says "something to do here", in several sizes; a small gold dot only says "something new".
class RedPoint : public Component {
  public:
    enum Size { size_21 = 0, size_36 = 1, news = 2 };

    std::vector<Ref<SceneObject>> redPoints;
    FIELDS(Component, redPoints)

    void SetRedPoint(int size);
};

namespace GameUtil {

// Shows or hides the dot of an object. Where the object has no dot, one is made at the upper right corner
// when it is first needed. None for a missing object.
SceneObject* SetRedPoint(SceneObject* object, bool shown, bool pulses = false, int size = RedPoint::size_21);

}  // namespace GameUtil

}  // namespace lordward
