#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/stage/layer_mask.h"
#include "engine/stage/view.h"

namespace lordward {

class Canvas;

struct Ray {
    Vector3 origin, direction;
};

// Looks along its object's forward axis and draws what it sees. Points on the screen are pixels from the
// lower left corner; their z is the distance from the camera.
class Camera : public Component {
  public:
    bool orthographic = false;
    float fieldOfView = 60;                        // vertical, in degrees
    float halfHeight = 5;                          // of what an orthographic camera sees
    Vector2 viewportMin{0, 0}, viewportMax{1, 1};  // parts of the screen
    float depth = 0;                               // cameras of a lower depth draw first
    std::vector<std::string> layers;               // that it draws; all when empty
    std::vector<std::string> hiddenLayers;         // that it leaves out all the same
    FIELDS(Component, orthographic, fieldOfView, halfHeight, viewportMin, viewportMax, depth, layers,
           hiddenLayers)

    Vector3 WorldToScreen(Vector3 point) const;
    Vector3 ScreenToWorld(Vector3 point) const;
    Ray ScreenRay(Vector2 point) const;
    LayerMask DrawnLayers() const;

    virtual void Draw(Canvas& canvas) const;

    void OnShow() override;
    void OnHide() override;

    // The first active camera whose object has the tag "MainCamera", or none.
    static Camera* Main();
    // Draws what the active cameras see.
    static void DrawAll(Canvas& canvas);

  private:
    Vector2 ViewportPixels() const;
    // Half the width and height that are seen at a distance.
    Vector2 HalfSeen(float distance) const;
    View MakeView() const;
};

}  // namespace lordward
