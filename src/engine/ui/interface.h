// The interface as a whole: the widgets of all loaded scenes, and the models and effects below panels, in one
// order.
#pragma once

#include "engine/graphics/rect.h"

namespace lordward {

class Canvas;
class SceneObject;

class Interface {
  public:
    static void Draw(Canvas& canvas);

    // What the screen shows, in units: 1280×720 or more to the sides or above and below.
    static Rect Area();

    // Nothing is drawn while it is off; touch goes on.
    static void SetShown(bool shown);
    // Objects of the layers "HideLayer" and "Hid" are neither drawn nor touched.
    static bool IsLayerShown(int layer);

    // What the widgets on and below an object cover, without hidden ones, in its own space or that of another
    // object. Empty when there are none.
    static Rect Bounds(const SceneObject* object, const SceneObject* space = nullptr);
    // The same in its own space, without what has faded to nothing.
    static Rect VisibleBounds(const SceneObject* object);

  private:
    static void Order();
};

}  // namespace lordward
