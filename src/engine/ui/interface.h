// The interface as a whole: everything drawn (see Drawn) in all loaded scenes, in one order.
#pragma once

#include "engine/core/math.h"
#include "engine/graphics/rect.h"

namespace lordward {

class Canvas;
class Drawn;
class Panel;
class SceneObject;

class Interface {
  public:
    static void Draw(Canvas& canvas);

    // What the screen shows, in units: 1280×720 or more to the sides or above and below.
    static Rect Area();
    // The screen is this large from now on; anchors follow.
    static void SetArea(const Rect& area, float pixelsPerUnit);
    static float PixelsPerUnit();

    // Nothing is drawn while it is off; touch goes on.
    static void SetShown(bool shown);
    // Objects of hidden layers are neither drawn nor touched. "HideLayer" is hidden from the start.
    static void SetLayerShown(int layer, bool shown);

    // The tree or a depth has changed: order everything anew before the next use.
    static void Reorder();

    // What the active widgets on and below an object cover, in the space of another object (its own by
    // default). Empty when there are none.
    static Rect Bounds(const SceneObject* object, const SceneObject* space = nullptr,
                       bool withHidden = false);
};

}  // namespace lordward
