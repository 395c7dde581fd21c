/*
 * Gives a canvas that draws nothing but still works out its area and scale, so that code which
 * lays things out can run without a window, and fills rectangles for every canvas by handing two
 * triangles to the virtual `DrawTriangles`.
 */
#include "engine/graphics/canvas.h"

#include <array>

#include "engine/graphics/image.h"

namespace lordward {
namespace {

class NullCanvas : public Canvas {
  public:
    // The smaller ratio wins, so 1280×720 units always fit: 1920×720 pixels give a scale of
    // min(1.5, 1) = 1 and an area of 1920×720 units. `area_` is worked out from `scale_`, so
    // `scale_` must stay declared first.
    NullCanvas(int width, int height)
        : scale_(std::min(width / 1280.0f, height / 720.0f)),
          area_(Rect::Centered({0, 0}, glm::vec2(width, height) / scale_)) {}

    Rect Area() const override { return area_; }
    float PixelsPerUnit() const override { return scale_; }
    void BeginFrame(const Color&) override {}
    void EndFrame() override {}
    Image Capture() override { return {}; }
    void DrawPicture(const Affine&, const Rect&, const Picture&, const PictureStyle&) override {}
    void DrawText(const Affine&, const TextLayout&, const Color&) override {}
    void DrawLine(const Affine&, glm::vec2, glm::vec2, float, const Color&) override {}
    void FillPolygon(const Affine&, std::span<const glm::vec2>, const Color&, const Color&) override {}
    void DrawTriangles(const Affine&, std::span<const Vertex>, std::span<const int>,
                       const Picture*) override {}
    void DrawFilm(const Rect&, const FilmFrame&) override {}
    void PushClip(const Affine&, const Rect&) override {}
    void PopClip() override {}

  private:
    float scale_;
    Rect area_;
};

}  // namespace

void Canvas::FillRect(const Affine& at, const Rect& area, const Color& color) {
    std::array<Vertex, 4> corners = {{{area.min, {}, color},
                                      {{area.max.x, area.min.y}, {}, color},
                                      {area.max, {}, color},
                                      {{area.min.x, area.max.y}, {}, color}}};
    // Both triangles share the diagonal from corner 0 (min) to corner 2 (max).
    static constexpr int kTriangles[] = {0, 1, 2, 0, 2, 3};
    DrawTriangles(at, corners, kTriangles);
}

std::unique_ptr<Canvas> CreateNullCanvas(int width, int height) {
    return std::make_unique<NullCanvas>(width, height);
}

}  // namespace lordward
