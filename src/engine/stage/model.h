#pragma once

#include <string>

#include "engine/graphics/color.h"
#include "engine/graphics/picture.h"
#include "engine/graphics/rect.h"
#include "engine/stage/animation_clip.h"
#include "engine/stage/drawable.h"

namespace lordward {

// The picture of a figure or a thing. It stands upright at its object's place, looks to the side that the
// object faces, and moves as the nearest animator above it says.
class Model : public Drawable {
  public:
    std::string picture;  // its name in the picture table, without the frame and ground of that picture
    float height = 1.7f;  // in the object's units
    bool stands = true;   // the picture stands on the object's place; else that is its middle
    Color color;          // tints the picture; the alpha fades it
    bool grey = false;
    float flash = 0;           // 1: all white
    float cutRate = 1;         // the part of the picture that is shown, from the left
    bool highlighted = false;  // with a bright rim, even if it has faded
    FIELDS(Drawable, picture, height, stands, color, grey, flash, cutRate, highlighted)

    // The area that the model covers while it stands still, in its own units.
    Rect Area();
    void Draw(Canvas& canvas, const View& view) override;

  private:
    const Picture& Look();
    float Form();  // the picture's width in parts of its height
    // The side that the figure looks to, from -1 (left) to 1 (right); turning takes a moment.
    float Facing(const View& view);

    Picture look_;
    float facing_ = 0;
    double drawnAt_ = 0;
};

// The soft shadow of a figure.
class Shadow : public Drawable {
  public:
    float width = 1.2f;
    FIELDS(Drawable, width)
    Shadow() { queue = Lying + 500; }

    void Draw(Canvas& canvas, const View& view) override;
};

}  // namespace lordward
