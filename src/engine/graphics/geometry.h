// Coloured, textured triangles in pixels of the screen (y down), gathered into as few calls as possible.
#pragma once

#include <SDL.h>

#include <glm/vec2.hpp>
#include <span>
#include <vector>

#include "engine/graphics/affine.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/changed_parts.h"

namespace lordward {

inline SDL_Color ToBytes(const Color& color) {
    auto byte = [](float part) { return uint8_t(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f); };
    return {byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
}

// The vertex at a part `t` of the way from `a` to `b`.
SDL_Vertex Mix(const SDL_Vertex& a, const SDL_Vertex& b, float t);

class TriangleBatch {
  public:
    explicit TriangleBatch(SDL_Renderer* renderer);
    // Without a graphics card everything is drawn to these parts.
    void DrawTo(ChangedParts* parts) { parts_ = parts; }

    // Corners in order around the area.
    void AddConvex(SDL_Texture* texture, std::span<const SDL_Vertex> corners);
    void AddTriangles(SDL_Texture* texture, std::span<const SDL_Vertex> corners,
                      std::span<const int> indices);
    void Flush();

  private:
    void Use(SDL_Texture* texture);

    SDL_Renderer* renderer_;
    SDL_Texture* texture_ = nullptr;
    std::vector<SDL_Vertex> corners_;
    std::vector<int> indices_, convex_;
    ChangedParts* parts_ = nullptr;
};

// The part of a picture that `PictureStyle::fill` leaves: one or two convex regions, each inside some lines.
class FillRegion {
  public:
    FillRegion(const PictureStyle& style, const Rect& area);

    // Calls `draw` with each part of the convex corners that lies inside.
    template <class Draw>
    void Cut(std::span<const SDL_Vertex> corners, const Draw& draw) const {
        if (regions_.empty()) return draw(corners);
        for (const auto& lines : regions_) {
            std::vector<SDL_Vertex> inside(corners.begin(), corners.end());
            for (const Line& line : lines) inside = CutAt(line, inside);
            if (inside.size() > 2) draw(std::span<const SDL_Vertex>(inside));
        }
    }

  private:
    // Points whose product with the normal exceeds `limit` are outside.
    struct Line {
        glm::vec2 normal;
        float limit;
    };

    void AddSector(glm::vec2 center, float from, float to);
    static std::vector<SDL_Vertex> CutAt(const Line& line, std::span<const SDL_Vertex> corners);

    std::vector<std::vector<Line>> regions_;
};

// Triangles of a polygon without crossing sides, as indices of its corners.
std::vector<int> Triangulate(std::span<const glm::vec2> corners);

// The corners moved outwards by `distance` (inwards when negative).
std::vector<glm::vec2> Offset(std::span<const glm::vec2> corners, float distance);

}  // namespace lordward
