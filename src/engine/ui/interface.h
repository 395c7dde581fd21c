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

    // The area that the screen shows, in units: 1280×720 or more to the sides or above and below.
    static Rect Area();

    // While the interface isn't shown nothing of it is drawn, but it can still be touched.
    static void SetShown(bool shown);
    // Objects of the layers "HideLayer" and "Hid" are neither drawn nor touched.
    static bool IsLayerShown(int layer);

    // The area that the widgets on and below an object cover, without hidden ones, in its own space or that
    // of another object. Empty when there are none.
    static Rect Bounds(const SceneObject* object, const SceneObject* space = nullptr);
    // The same area in the object's own space, without the widgets that have faded to nothing.
    static Rect VisibleBounds(const SceneObject* object);

  private:
    static void Order();
};

}  // namespace lordward
