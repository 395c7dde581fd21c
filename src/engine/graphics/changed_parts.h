// Without a graphics card the pixels are what costs. So a frame's drawing is kept, and only where it differs
// from that of the frame before is anything drawn again.
#pragma once

#include <SDL.h>

#include <cstdint>
#include <span>
#include <vector>

namespace lordward {

class ChangedParts {
  public:
    explicit ChangedParts(SDL_Renderer* renderer);
    ~ChangedParts();

    void Begin(int width, int height, SDL_Color background);
    void SetClip(const SDL_Rect& clip) { clip_ = clip; }
    void Triangles(SDL_Texture* texture, std::span<const SDL_Vertex> corners, std::span<const int> indices);
    void Fill(const SDL_FRect& area, SDL_Color color);
    void Turned(SDL_Texture* texture, const SDL_Rect& from, const SDL_FRect& to, double angle,
                SDL_RendererFlip flip, SDL_Color color);
    // The frame, as far as it is told.
    void Draw();
    void Show();
    // Textures are gone, or the window's content: the next frame is drawn whole.
    void Forget() { isKnown_ = false; }

  private:
    struct Step {
        SDL_Texture* texture;
        SDL_Rect clip, covered;
        std::uint64_t hash;
        int corner, corners, index, indices;  // of triangles
        SDL_Rect from;                        // of a turned picture
        SDL_FRect to;
        double angle;
        SDL_RendererFlip flip;
        SDL_Color color;
    };

    void Add(Step step, float left, float top, float right, float bottom);
    void Compare();
    void Mark(const SDL_Rect& area);
    std::vector<SDL_Rect> Changed();
    void Draw(const Step& step, const SDL_Rect& part);
    void KeepGround();

    SDL_Renderer* renderer_;
    int width_ = 0, height_ = 0;
    bool isKnown_ = false;  // what the window shows
    bool isDrawn_ = false, hasNews_ = false;
    SDL_Rect clip_{};
    std::vector<Step> steps_, last_;
    std::vector<SDL_Vertex> corners_;
    std::vector<int> indices_;
    std::vector<char> tiles_;
    int columns_ = 0, rows_ = 0;
    // A picture of the first steps, once they have been the same for a while.
    SDL_Texture* ground_ = nullptr;
    std::size_t groundSteps_ = 0, sameSteps_ = 0;
    int sameFrames_ = 0;
};

}  // namespace lordward
