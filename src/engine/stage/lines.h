#pragma once

#include <string>
#include <vector>

#include "engine/graphics/color.h"
#include "engine/stage/drawable.h"

namespace lordward {

// A line through points of the world; its width is in the world's units too.
class LineRenderer : public Drawable {
  public:
    std::vector<Vector3> points;
    float width = 0.2f;
    Color color;
    float jags = 0;  // how far the line leaps aside, again and again, as lightning does
    FIELDS(Drawable, width, color, jags)

    void Draw(Canvas& canvas, const View& view) override;

  private:
    std::vector<Vector3> Jagged() const;
};

// A filled shape in the x and y of its object; turn the object by a pitch of 90 to lay it on the ground.
class Polygon : public Drawable {
  public:
    // Corners as x, y, x, y, …; or the name of a shape within ±1: "circle", "square", or "sector 90", which
    // opens by so many degrees from (-1, 0) towards x.
    std::vector<float> corners;
    std::string shape;
    Color color{1, 1, 1, 0.35f};
    Color borderColor{1, 1, 1, 0.8f};
    float borderWidth = 0;  // on the canvas
    FIELDS(Drawable, corners, shape, color, borderColor, borderWidth)
    Polygon() { queue = Lying; }

    void Draw(Canvas& canvas, const View& view) override;

  private:
    std::vector<Vector2> Corners() const;
};

// A text that stands at its object's place and faces the viewer.
class SceneText : public Drawable {
  public:
    std::string text;
    float height = 0.6f;  // of a line
    Color color;
    FIELDS(Drawable, text, height, color)
    SceneText() { queue = InFront; }

    void Draw(Canvas& canvas, const View& view) override;
};

}  // namespace lordward
