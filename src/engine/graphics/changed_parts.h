// Without a graphics card, drawing pixels takes the most time. So a frame's steps are kept, and only the
// parts that differ from the frame before are drawn again.
#pragma once

#include <SDL.h>

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "engine/graphics/painter.h"

namespace lordward {

class ChangedParts {
  public:
    // Without a window the frames stay in memory.
    explicit ChangedParts(SDL_Window* window);
    ~ChangedParts();
    ChangedParts(const ChangedParts&) = delete;
    ChangedParts& operator=(const ChangedParts&) = delete;

    void Begin(int width, int height, SDL_Color background);
    void SetClip(const SDL_Rect& clip) { clip_ = clip; }
    void Triangles(SDL_Texture* texture, std::span<const SDL_Vertex> corners, std::span<const int> indices);
    // Draws the frame from the steps that were recorded for it.
    const SDL_Surface& Draw();
    void Show();
    // Textures have changed, or the window's content is gone: the next frame is drawn whole.
    void Forget() { isKnown_ = false; }

  private:
    struct Free {
        void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
    };
    using Surface = std::unique_ptr<SDL_Surface, Free>;
    struct Step {
        SDL_Texture* texture;
        SDL_Rect covered;
        std::uint64_t hash;
        int corner, corners, index, indices;
    };

    void Compare();
    std::vector<SDL_Rect> Changed();
    void Draw(const Step& step, const SDL_Rect& part, const Surface& target);
    std::size_t SameAs(const std::vector<Step>& steps) const;
    void KeepGround();

    SDL_Window* window_;
    int width_ = 0, height_ = 0;
    Surface frame_;
    bool isKnown_ = false;        // whether the content of the last frame is known
    std::vector<SDL_Rect> news_;  // parts that the window doesn't show yet
    SDL_Rect clip_{};
    std::vector<Step> steps_, last_;
    std::vector<SDL_Vertex> corners_;
    std::vector<int> indices_;
    std::vector<std::uint64_t> hashes_;  // of the steps that reach each tile
    std::vector<char> tiles_;            // whether they have changed
    int columns_ = 0, rows_ = 0;
    // A picture of the first steps, once they have been the same for a while.
    Surface ground_;
    std::vector<Step> kept_;       // what it shows
    std::size_t groundSteps_ = 0;  // of this frame, which needn't be drawn
    std::size_t sameSteps_ = 0;
    int sameFrames_ = 0;
};

}  // namespace lordward
