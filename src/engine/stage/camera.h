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
    float fieldOfView = 60;   // vertical, in degrees
    bool keepsWidth = false;  // narrow screens see more above and below instead
    // What an orthographic camera sees above its middle; 0: as the canvas.
    float halfHeight = 0;
    Vector2 viewportMin{0, 0}, viewportMax{1, 1};  // parts of the screen
    float depth = 0;                               // cameras of a lower depth draw first
    std::vector<std::string> layers;               // layers that the camera draws; all when empty
    std::vector<std::string> hiddenLayers;         // layers that the camera leaves out all the same
    bool seesInterface = false;                    // the panels are drawn at this camera's place in the order
    FIELDS(Component, orthographic, fieldOfView, keepsWidth, halfHeight, viewportMin, viewportMax, depth,
           layers, hiddenLayers, seesInterface)

    Vector3 WorldToScreen(Vector3 point) const;
    Vector3 ScreenToWorld(Vector3 point) const;
    Ray ScreenRay(Vector2 point) const;
    LayerMask DrawnLayers() const;

    void Draw(Canvas& canvas) const;

    void OnShow() override;
    void OnHide() override;

    // The first active camera whose object has the tag "MainCamera", or none.
    static Camera* Main();
    // Draws what the active cameras see. The interface comes last when no camera sees it.
    static void DrawAll(Canvas& canvas, void (*drawInterface)(Canvas&) = nullptr);

  private:
    Vector2 ViewportPixels() const;
    // Half the width and height that are seen at a distance.
    Vector2 HalfSeen(float distance) const;
    View MakeView() const;
};

// The main camera, looking down on a field of ±15 in x and z. It rests at the origin of its parent, so that
// it can be shaken.
Camera* MakeBattleCamera();

}  // namespace lordward
