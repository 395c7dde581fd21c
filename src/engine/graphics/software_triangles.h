// Without a graphics card SDL draws textured triangles itself: it leaves out the last row and column of what
// they show, reads anywhere when they are large, and takes stretched or turned rectangles for plain copies.
#pragma once

#include <SDL.h>

#include <span>
#include <vector>

namespace lordward {

class SoftwareTriangles {
  public:
    // The same triangles as SDL draws them rightly.
    void Set(SDL_Texture* texture, std::span<const SDL_Vertex> corners, std::span<const int> indices);

    std::span<const SDL_Vertex> Corners() const { return corners_; }
    std::span<const int> Indices() const { return indices_; }

  private:
    bool AreTooLarge() const;
    void CutInFour();
    void ShowLast(float SDL_FPoint::*side, float pixels);

    std::vector<SDL_Vertex> corners_, larger_;
    std::vector<int> indices_;
    float width_ = 0, height_ = 0;  // of the texture
};

}  // namespace lordward
