// The canvas on SDL's renderer, for windows and for memory.
#pragma once

#include <vector>

#include "engine/graphics/canvas.h"
#include "engine/graphics/geometry.h"
#include "engine/graphics/image_cache.h"
#include "engine/graphics/slices.h"
#include "engine/graphics/vertical_colors.h"

namespace lordward {

struct Shape;

class SdlCanvas : public Canvas {
  public:
    // Draws with a graphics card. Owns the renderer.
    explicit SdlCanvas(SDL_Renderer* renderer);
    // Draws without a graphics card: to a window or, when there is none, to memory.
    SdlCanvas(SDL_Window* window, int width, int height);

    Rect Area() const override;
    float PixelsPerUnit() const override { return scale_; }
    void BeginFrame(const Color& background) override;
    void EndFrame() override;
    bool IsComplete() const override { return images_.IsComplete(); }
    bool IsSlow() const override { return parts_ != nullptr; }
    Image Capture() override;

    void DrawPicture(const Affine& at, const Rect& area, const Picture& picture,
                     const PictureStyle& style) override;
    void DrawText(const Affine& at, const TextLayout& text, const Color& tint) override;
    void DrawLine(const Affine& at, glm::vec2 from, glm::vec2 to, float width, const Color& color) override;
    void FillPolygon(const Affine& at, std::span<const glm::vec2> corners, const Color& top,
                     const Color& bottom) override;
    void DrawTriangles(const Affine& at, std::span<const Vertex> vertices, std::span<const int> indices,
                       const Picture* picture) override;
    void DrawFilm(const Rect& area, const FilmFrame& frame) override;
    void PushClip(const Affine& at, const Rect& area) override;
    void PopClip() override;

  private:
    // Where a picture goes. Its own coordinates are pixels, y down; those of upright pictures are the
    // screen's.
    struct Place {
        Affine toScreen;
        Rect area;
        float scale;   // pixels per unit
        bool upright;  // not turned: edges can lie on whole pixels
        bool steady;   // not resized either: worth drawing at the exact size
    };
    struct Row {
        float top, bottom, fromTop, fromBottom;
        int part;
    };
    struct Free {
        void operator()(SDL_Renderer* renderer) const { SDL_DestroyRenderer(renderer); }
        void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
        void operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }
    };

    void UpdateSize();
    Affine ToPixels(const Affine& at) const { return screen_ * at; }
    bool IsVisible(const Affine& toScreen, const Rect& area) const;

    Place PlaceFor(const Affine& at, const Rect& area, PictureStyle& style) const;
    void DrawShape(const Place& place, const Shape& shape, const PictureStyle& style);
    void DrawRounded(const Place& place, const Shape& shape, const PictureStyle& style);
    void DrawEllipse(const Place& place, const Shape& shape, const PictureStyle& style);
    void DrawMask(const Place& place, const Rect& area, SlicedMask mask, const VerticalColors& colors,
                  const FillRegion& fill);
    void DrawImage(const Place& place, const Picture& picture, const PictureStyle& style);
    AtlasImage DrawHead(const Picture& picture, glm::ivec2 pixels, Look look);
    void CutRows(const Slices::Side& side, const std::vector<float>& breaks);
    void DrawSlices(const Place& place, const AtlasImage& image, const Slices& slices,
                    const VerticalColors& colors, const FillRegion& fill);

    void AddPlaced(const Place& place, SDL_Texture* texture, std::span<const SDL_Vertex> corners);

    void DrawGlyphs(const Affine& toPixels, const TextLayout& text, const Color& tint, glm::vec2 shift,
                    float outline);

    // Soft-edged polygon in pixels of the screen.
    void FillSmooth(std::span<const glm::vec2> corners, const VerticalColors& colors, float softness);
    void AddBand(std::span<const glm::vec2> inner, std::span<const glm::vec2> outer,
                 const VerticalColors& innerColors, const VerticalColors& outerColors);

    SDL_Window* window_ = nullptr;                // that is drawn to without a graphics card
    std::unique_ptr<SDL_Surface, Free> surface_;  // without a card SDL only keeps the textures
    std::unique_ptr<SDL_Renderer, Free> renderer_;
    std::unique_ptr<SDL_Texture, Free> film_;
    ImageCache images_;
    TriangleBatch batch_;
    std::unique_ptr<ChangedParts> parts_;  // draws, where there is no graphics card
    std::vector<SDL_Rect> clips_;
    std::vector<Row> rows_;  // of the picture being drawn
    int width_ = 0, height_ = 0;
    float scale_ = 1;
    Affine screen_;
};

}  // namespace lordward
