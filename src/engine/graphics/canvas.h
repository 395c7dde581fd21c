#pragma once

#include <cstdint>
#include <glm/vec2.hpp>
#include <memory>
#include <optional>
#include <span>
#include <string>

#include "engine/graphics/affine.h"
#include "engine/graphics/color.h"
#include "engine/graphics/rect.h"

struct SDL_Window;

namespace lordward {

struct FilmFrame;
struct Image;
struct Picture;
class TextLayout;

enum class Look {
    Normal,
    Grey,
    Silhouette,  // every visible pixel takes the tint: flashes, unknown things
};

// Which part of a picture is drawn when `PictureStyle::fill` is below 1.
enum class FillMethod {
    Horizontal,  // from the left
    Vertical,    // from the bottom
    Radial,      // clockwise from the top
};

struct PictureStyle {
    Color tint = kWhite;              // its alpha fades the whole picture
    std::optional<Color> bottomTint;  // of a vertical gradient that starts with `tint`
    Look look = Look::Normal;
    float fill = 1;
    FillMethod fillMethod = FillMethod::Horizontal;
    bool flipX = false, flipY = false;
    bool pressed = false;  // a raised shape sinks by its edge
    bool stretch = false;  // glyphs and files without borders fill the area instead of keeping their form
};

struct Vertex {
    glm::vec2 position;
    glm::vec2 uv{0, 0};  // (0, 0) is the upper left corner of the picture
    Color color = kWhite;
};

// Draws one frame after another, in the order of the calls.
//
// Units are those of a 1280×720 design fitted to the window: the origin lies in the middle, y points up, and
// a window of another form shows more to the sides or above and below (`Area`). Each call places its
// drawing with a transform, so a widget gives coordinates of its own.
//
// `CreateCanvas` draws to a window, `CreateOffscreenCanvas` to memory, without window or graphics card;
// `CreateNullCanvas` draws nothing.
class Canvas {
  public:
    virtual ~Canvas() = default;

    // The area that can be seen, at least 1280×720 units.
    virtual Rect Area() const = 0;
    virtual float PixelsPerUnit() const = 0;

    virtual void BeginFrame(const Color& background = kBlack) = 0;
    virtual void EndFrame() = 0;
    // False while pictures are still missing in the last frame. In a window each frame makes as many as it
    // has time for.
    virtual bool IsComplete() const { return true; }
    // Whether the processor draws, because there is no graphics card.
    virtual bool IsSlow() const { return false; }
    // The picture that was drawn since `BeginFrame`; ask before `EndFrame` shows it. Empty for a null canvas.
    virtual Image Capture() = 0;

    virtual void DrawPicture(const Affine& at, const Rect& area, const Picture& picture,
                             const PictureStyle& style = {}) = 0;
    // The upper left corner of the text's box goes to the origin of `at`.
    virtual void DrawText(const Affine& at, const TextLayout& text, const Color& tint = kWhite) = 0;

    virtual void DrawLine(const Affine& at, glm::vec2 from, glm::vec2 to, float width,
                          const Color& color) = 0;
    // A polygon without crossing sides, filled from `top` to `bottom` colour.
    virtual void FillPolygon(const Affine& at, std::span<const glm::vec2> corners, const Color& top,
                             const Color& bottom) = 0;
    // Three indices for each triangle. Without a picture the triangles are plain.
    virtual void DrawTriangles(const Affine& at, std::span<const Vertex> vertices,
                               std::span<const int> indices, const Picture* picture = nullptr) = 0;
    virtual void DrawFilm(const Rect& area, const FilmFrame& frame) = 0;

    // Until `PopClip`, only what lies inside this rectangle and those pushed before it is drawn.
    virtual void PushClip(const Affine& at, const Rect& area) = 0;
    virtual void PopClip() = 0;

    void FillRect(const Affine& at, const Rect& area, const Color& color);
};

std::unique_ptr<Canvas> CreateCanvas(SDL_Window* window);
std::unique_ptr<Canvas> CreateOffscreenCanvas(int width = 1280, int height = 720);
std::unique_ptr<Canvas> CreateNullCanvas(int width = 1280, int height = 720);

}  // namespace lordward
