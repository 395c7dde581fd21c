#pragma once

#include <functional>

#include "engine/core/math.h"
#include "engine/graphics/rect.h"

namespace lordward {

class Canvas;
struct Image;

// The picture that the player sees. Points on it are pixels from its lower left corner, as the pointer gives
// them. Without a window it has the size of the design.
class Screen {
  public:
    static Vector2 Size() { return area_.Size() * pixelsPerUnit_; }
    static float Aspect() { return area_.Width() / area_.Height(); }

    // Turns a point in pixels into the canvas' units, and back.
    static Vector2 ToCanvas(Vector2 pixels) { return pixels / pixelsPerUnit_ + area_.min; }
    static Vector2 FromCanvas(Vector2 point) { return (point - area_.min) * pixelsPerUnit_; }

    // Whether the last frame showed all its pictures. Loading screens stay until then.
    static bool IsComplete() { return isComplete_; }
    static void SetComplete(bool isComplete) { isComplete_ = isComplete; }

    // The picture that the player sees, drawn once more. Empty where nothing is drawn.
    static Image Photograph();
    static void SetPhotographer(std::function<Image()> photographer);

    // Takes on the size of a canvas, before each frame.
    static void Fit(const Canvas& canvas);

  private:
    static inline Rect area_{{-640, -360}, {640, 360}};
    static inline float pixelsPerUnit_ = 1;
    static inline bool isComplete_ = true;
};

}  // namespace lordward
