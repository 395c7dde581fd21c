/*
 * Records a frame as a list of triangle steps, then paints only the tiles whose steps differ from
 * the frame before. `Begin` empties the list and records the background, `Triangles` adds to it
 * under the current clip, and `Draw` or `Show` ends the frame; `Show` calls `Draw` itself and
 * copies the new parts to the window. Steps are compared by hash alone. The first steps, once they
 * have stayed equal for a while, are painted into a ground surface that is then copied instead of
 * drawn.
 */
#include "engine/graphics/changed_parts.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <functional>
#include <stdexcept>
#include <string>
#include <utility>

namespace lordward {
namespace {

constexpr int kTile = 32;
constexpr int kCalmFrames = 20;

// Works in words of 4 bytes and leaves out a shorter rest; the structs hashed here have none. The
// result can be passed on as the next start value, which makes the order count.
std::uint64_t Hash(const void* data, std::size_t size, std::uint64_t hash = 0) {
    const char* bytes = static_cast<const char*>(data);
    for (; size >= 4; size -= 4, bytes += 4) {
        std::uint32_t word;
        std::memcpy(&word, bytes, 4);
        hash = (hash ^ word) * 0x9E3779B97F4A7C15ull;
        hash ^= hash >> 29;
    }
    return hash;
}

SDL_Surface* MakeSurface(int width, int height) {
    // 32 bits a pixel, as the painting needs, and without alpha, so that copying a surface
    // replaces pixels instead of blending them.
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGB888);
    if (!surface) throw std::runtime_error(std::string("no memory to draw to: ") + SDL_GetError());
    return surface;
}

int OnWindowEvent(void* parts, SDL_Event* event) {
    if (event->type == SDL_WINDOWEVENT) static_cast<ChangedParts*>(parts)->Forget();
    return 0;
}

}  // namespace

ChangedParts::ChangedParts(SDL_Window* window) : window_(window) {
    if (window) SDL_AddEventWatch(&OnWindowEvent, this);
}

ChangedParts::~ChangedParts() { SDL_DelEventWatch(&OnWindowEvent, this); }

void ChangedParts::Begin(int width, int height, SDL_Color background) {
    if (width != width_ || height != height_) {
        // Throws before the size is stored, so after a failure the next call tries again. The
        // ground had the old size and can't be kept either.
        frame_.reset(MakeSurface(width, height));
        ground_ = nullptr;
        width_ = width;
        height_ = height;
        Forget();
    }
    columns_ = (width + kTile - 1) / kTile;
    rows_ = (height + kTile - 1) / kTile;
    steps_.clear();
    corners_.clear();
    indices_.clear();
    clip_ = {0, 0, width, height};
    const auto right = float(width), bottom = float(height);
    const SDL_Vertex corners[] = {{{0, 0}, background, {}},
                                  {{right, 0}, background, {}},
                                  {{right, bottom}, background, {}},
                                  {{0, bottom}, background, {}}};
    // The background is a step like the others, so a new colour counts as a change and is painted
    // before the rest.
    Triangles(nullptr, corners, std::initializer_list<int>{0, 1, 2, 0, 2, 3});
}

void ChangedParts::Triangles(SDL_Texture* texture, std::span<const SDL_Vertex> corners,
                             std::span<const int> indices) {
    SDL_FPoint low{1e6f, 1e6f}, high{-1e6f, -1e6f};
    for (const SDL_Vertex& corner : corners) {
        low = {std::min(low.x, corner.position.x), std::min(low.y, corner.position.y)};
        high = {std::max(high.x, corner.position.x), std::max(high.y, corner.position.y)};
    }
    // Rounded outwards, so pixels that are partly touched count: 10.2 to 20.1 becomes x = 10 with
    // a width of 11. Without corners the width is negative, and the step is dropped below.
    const int x = int(std::floor(low.x)), y = int(std::floor(low.y));
    SDL_Rect covered{x, y, int(std::ceil(high.x)) - x, int(std::ceil(high.y)) - y};
    if (!SDL_IntersectRect(&covered, &clip_, &covered)) return;
    // Only the texture's address goes in, not its pixels. Whoever changes a texture's content has
    // to call `Forget`.
    const std::uint64_t place = Hash(&covered, sizeof covered, std::uint64_t(texture));
    steps_.push_back({texture, covered, Hash(corners.data(), corners.size_bytes(), place),
                      int(corners_.size()), int(corners.size()), int(indices_.size()), int(indices.size())});
    corners_.insert(corners_.end(), corners.begin(), corners.end());
    indices_.insert(indices_.end(), indices.begin(), indices.end());
}

// A tile has changed when other steps reach it than in the last frame, or in another order.
void ChangedParts::Compare() {
    std::vector<std::uint64_t> hashes(std::size_t(columns_ * rows_));
    for (const Step& step : steps_) {
        const SDL_Rect& area = step.covered;
        // The last pixel is y + h - 1: from 30 with a height of 2 the area stays in row 0, with 3
        // it reaches row 1.
        for (int y = area.y / kTile; y <= (area.y + area.h - 1) / kTile; ++y) {
            for (int x = area.x / kTile; x <= (area.x + area.w - 1) / kTile; ++x) {
                std::uint64_t& tile = hashes[std::size_t(y * columns_ + x)];
                tile = Hash(&step.hash, sizeof step.hash, tile);
            }
        }
    }
    tiles_.assign(hashes.size(), 1);
    if (isKnown_) std::ranges::transform(hashes, hashes_, tiles_.begin(), std::not_equal_to());
    hashes_ = std::move(hashes);
}

std::vector<SDL_Rect> ChangedParts::Changed() {
    // Where most of the frame has changed, many small parts would cost more than the whole.
    const auto changed = std::count(tiles_.begin(), tiles_.end(), 1);
    if (std::size_t(changed) * 2 > tiles_.size()) return {{0, 0, width_, height_}};
    std::vector<SDL_Rect> parts;
    auto at = [&](int x, int y) -> char& { return tiles_[std::size_t(y * columns_ + x)]; };
    for (int y = 0; y < rows_; ++y) {
        for (int x = 0; x < columns_; ++x) {
            if (!at(x, y)) continue;
            // Grows each part to the right, then down while the whole run has changed, and clears
            // its tiles so that no later part takes them again.
            int right = x, bottom = y + 1;
            while (right < columns_ && at(right, y)) ++right;
            auto isWhole = [&](int row) {
                return std::all_of(&at(x, row), &at(x, row) + (right - x), [](char tile) { return tile; });
            };
            while (bottom < rows_ && isWhole(bottom)) ++bottom;
            for (int row = y; row < bottom; ++row) std::fill_n(&at(x, row), right - x, 0);
            parts.push_back({x * kTile, y * kTile, std::min(right * kTile, width_) - x * kTile,
                             std::min(bottom * kTile, height_) - y * kTile});
        }
    }
    return parts;
}

void ChangedParts::Draw(const Step& step, const SDL_Rect& part, const Surface& target) {
    SDL_Rect clip;
    if (!SDL_IntersectRect(&step.covered, &part, &clip)) return;
    Pixels texture{};
    if (step.texture) {
        void* pixels = nullptr;
        int bytes = 0;
        if (SDL_LockTexture(step.texture, nullptr, &pixels, &bytes)) return;
        SDL_QueryTexture(step.texture, nullptr, nullptr, &texture.width, &texture.height);
        texture.first = static_cast<std::uint32_t*>(pixels);
        // SDL counts a row in bytes, `Pixels` in 32-bit pixels.
        texture.stride = bytes / 4;
        SDL_UnlockTexture(step.texture);
    }
    PaintTriangles({static_cast<std::uint32_t*>(target->pixels), width_, height_, target->pitch / 4}, clip,
                   step.texture ? &texture : nullptr,
                   std::span(corners_).subspan(std::size_t(step.corner), std::size_t(step.corners)),
                   std::span(indices_).subspan(std::size_t(step.index), std::size_t(step.indices)));
}

// How many of this frame's first steps are the same as those.
std::size_t ChangedParts::SameAs(const std::vector<Step>& steps) const {
    const auto isSame = [](const Step& a, const Step& b) { return a.hash == b.hash; };
    // Stops at the first difference or the end of the shorter list; an empty list gives 0.
    return std::size_t(std::ranges::mismatch(steps, steps_, isSame).in1 - steps.begin());
}

void ChangedParts::KeepGround() {
    // The ground may show textures as they were, so it isn't used again.
    if (!isKnown_) kept_.clear();
    const std::size_t same = isKnown_ ? SameAs(last_) : 0;
    // After a shake the view is back where it was, and so is the ground.
    groundSteps_ = SameAs(kept_) == kept_.size() ? kept_.size() : 0;
    // A thing that moves soon ends the row of equal steps at the lowest place that it takes.
    if (sameFrames_ == 0 || same < sameSteps_) sameSteps_ = same;
    // Until then `sameSteps_` is the lowest count in the run: 15, 12 and 15 leave 12.
    if (++sameFrames_ < kCalmFrames) return;
    sameFrames_ = 0;
    // With a ground of 3 steps, 11 equal ones change nothing and 12 make a new one.
    if (sameSteps_ <= groundSteps_ + 8) return;
    if (!ground_) ground_.reset(MakeSurface(width_, height_));
    for (std::size_t i = 0; i < sameSteps_; ++i) Draw(steps_[i], {0, 0, width_, height_}, ground_);
    groundSteps_ = sameSteps_;
    kept_.assign(steps_.begin(), steps_.begin() + std::ptrdiff_t(sameSteps_));
}

const SDL_Surface& ChangedParts::Draw() {
    Compare();
    KeepGround();
    for (const SDL_Rect& part : Changed()) {
        SDL_Rect to = part;
        // The ground already holds the first `groundSteps_` steps, background included.
        if (groundSteps_) SDL_BlitSurface(ground_.get(), &part, frame_.get(), &to);
        for (std::size_t i = groundSteps_; i < steps_.size(); ++i) Draw(steps_[i], part, frame_);
        // Kept until `Show`, since `Draw` may run earlier in the frame, and a second run would
        // find no change left to report.
        news_.push_back(part);
    }
    isKnown_ = true;
    // Only the hashes are read later; the corner and index positions lose their meaning at the
    // next `Begin`.
    last_ = steps_;
    return *frame_;
}

void ChangedParts::Show() {
    Draw();
    SDL_Surface* shown = news_.empty() || !window_ ? nullptr : SDL_GetWindowSurface(window_);
    if (shown) {
        for (const SDL_Rect& part : news_) {
            SDL_Rect to = part;
            SDL_BlitSurface(frame_.get(), &part, shown, &to);
        }
        SDL_UpdateWindowSurfaceRects(window_, news_.data(), int(news_.size()));
    }
    news_.clear();
}

}  // namespace lordward
