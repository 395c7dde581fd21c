#include "engine/graphics/changed_parts.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <utility>

namespace lordward {
namespace {

constexpr int kTile = 32;
constexpr std::size_t kLookAhead = 64;
constexpr int kCalmFrames = 20;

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

int OnWindowEvent(void* parts, SDL_Event* event) {
    if (event->type == SDL_WINDOWEVENT) static_cast<ChangedParts*>(parts)->Forget();
    return 0;
}

}  // namespace

ChangedParts::ChangedParts(SDL_Renderer* renderer) : renderer_(renderer) {
    SDL_AddEventWatch(&OnWindowEvent, this);
}

ChangedParts::~ChangedParts() {
    SDL_DelEventWatch(&OnWindowEvent, this);
    if (ground_) SDL_DestroyTexture(ground_);
}

void ChangedParts::Begin(int width, int height, SDL_Color background) {
    if (width != width_ || height != height_) Forget();
    width_ = width;
    height_ = height;
    columns_ = (width + kTile - 1) / kTile;
    rows_ = (height + kTile - 1) / kTile;
    steps_.clear();
    corners_.clear();
    indices_.clear();
    clip_ = {0, 0, width, height};
    isDrawn_ = false;
    Fill({0, 0, float(width), float(height)}, background);
}

void ChangedParts::Add(Step step, float left, float top, float right, float bottom) {
    int x = int(std::floor(left)) - 1, y = int(std::floor(top)) - 1;
    step.covered = {x, y, int(std::ceil(right)) + 1 - x, int(std::ceil(bottom)) + 1 - y};
    step.clip = clip_;
    if (!SDL_IntersectRect(&step.covered, &clip_, &step.covered)) return;
    step.hash = Hash(&step.covered, sizeof(SDL_Rect), step.hash ^ std::uint64_t(step.texture));
    steps_.push_back(step);
}

void ChangedParts::Triangles(SDL_Texture* texture, std::span<const SDL_Vertex> corners,
                             std::span<const int> indices) {
    Step step{};
    step.texture = texture;
    step.corner = int(corners_.size());
    step.corners = int(corners.size());
    step.index = int(indices_.size());
    step.indices = int(indices.size());
    step.hash = Hash(corners.data(), corners.size_bytes());
    SDL_FPoint low{1e6f, 1e6f}, high{-1e6f, -1e6f};
    for (const SDL_Vertex& corner : corners) {
        low = {std::min(low.x, corner.position.x), std::min(low.y, corner.position.y)};
        high = {std::max(high.x, corner.position.x), std::max(high.y, corner.position.y)};
    }
    corners_.insert(corners_.end(), corners.begin(), corners.end());
    indices_.insert(indices_.end(), indices.begin(), indices.end());
    Add(step, low.x, low.y, high.x, high.y);
}

void ChangedParts::Fill(const SDL_FRect& area, SDL_Color color) {
    Step step{};
    step.to = area;
    step.color = color;
    step.hash = Hash(&color, sizeof color, Hash(&area, sizeof area));
    Add(step, area.x, area.y, area.x + area.w, area.y + area.h);
}

void ChangedParts::Turned(SDL_Texture* texture, const SDL_Rect& from, const SDL_FRect& to, double angle,
                          SDL_RendererFlip flip, SDL_Color color) {
    Step step{};
    step.texture = texture;
    step.from = from;
    step.to = to;
    step.angle = angle;
    step.flip = flip;
    step.color = color;
    step.hash = Hash(&step.from, sizeof(SDL_Rect) + sizeof(SDL_FRect) + sizeof(double) + 8);
    float reach = std::hypot(to.w, to.h) / 2, x = to.x + to.w / 2, y = to.y + to.h / 2;
    Add(step, x - reach, y - reach, x + reach, y + reach);
}

void ChangedParts::Mark(const SDL_Rect& area) {
    for (int y = area.y / kTile; y <= (area.y + area.h - 1) / kTile; ++y) {
        std::memset(&tiles_[std::size_t(y * columns_ + area.x / kTile)], 1,
                    std::size_t((area.x + area.w - 1) / kTile - area.x / kTile + 1));
    }
}

// What both frames draw in the same order has not changed.
void ChangedParts::Compare() {
    tiles_.assign(std::size_t(columns_ * rows_), isKnown_ ? 0 : 1);
    if (!isKnown_) return;
    std::size_t next = 0;
    for (const Step& step : steps_) {
        std::size_t found = next, end = std::min(last_.size(), next + kLookAhead);
        while (found < end && last_[found].hash != step.hash) ++found;
        if (found == end) {
            Mark(step.covered);
            continue;
        }
        for (; next < found; ++next) Mark(last_[next].covered);
        ++next;
    }
    for (; next < last_.size(); ++next) Mark(last_[next].covered);
}

std::vector<SDL_Rect> ChangedParts::Changed() {
    // Where most has changed, many small parts would cost more than the whole.
    const auto changed = std::count(tiles_.begin(), tiles_.end(), 1);
    if (std::size_t(changed) * 2 > tiles_.size()) return {{0, 0, width_, height_}};
    std::vector<SDL_Rect> parts;
    auto at = [&](int x, int y) -> char& { return tiles_[std::size_t(y * columns_ + x)]; };
    for (int y = 0; y < rows_; ++y) {
        for (int x = 0; x < columns_; ++x) {
            if (!at(x, y)) continue;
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

void ChangedParts::Draw(const Step& step, const SDL_Rect& part) {
    SDL_Rect clip;
    if (!SDL_HasIntersection(&step.covered, &part) || !SDL_IntersectRect(&step.clip, &part, &clip)) return;
    SDL_RenderSetClipRect(renderer_, &clip);
    const SDL_Color& color = step.color;
    if (step.corners) {
        SDL_RenderGeometry(renderer_, step.texture, &corners_[std::size_t(step.corner)], step.corners,
                           &indices_[std::size_t(step.index)], step.indices);
    } else if (step.texture) {
        SDL_SetTextureColorMod(step.texture, color.r, color.g, color.b);
        SDL_SetTextureAlphaMod(step.texture, color.a);
        SDL_RenderCopyExF(renderer_, step.texture, &step.from, &step.to, step.angle, nullptr, step.flip);
        SDL_SetTextureColorMod(step.texture, 255, 255, 255);
        SDL_SetTextureAlphaMod(step.texture, 255);
    } else {
        SDL_SetRenderDrawBlendMode(renderer_, color.a == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
        SDL_SetRenderDrawColor(renderer_, color.r, color.g, color.b, color.a);
        SDL_RenderFillRectF(renderer_, &step.to);
        SDL_SetRenderDrawBlendMode(renderer_, SDL_BLENDMODE_BLEND);
    }
}

void ChangedParts::KeepGround() {
    std::size_t same = 0, most = isKnown_ ? std::min(steps_.size(), last_.size()) : 0;
    while (same < most && steps_[same].hash == last_[same].hash) ++same;
    if (same < groundSteps_) groundSteps_ = 0;
    // Whatever moves above the ground soon ends the row of equal steps at its lowest place.
    if (sameFrames_ == 0 || same < sameSteps_) sameSteps_ = same;
    if (++sameFrames_ < kCalmFrames) return;
    sameFrames_ = 0;
    if (sameSteps_ <= groundSteps_ + 8) return;
    int width = 0, height = 0;
    if (ground_) SDL_QueryTexture(ground_, nullptr, nullptr, &width, &height);
    if (width != width_ || height != height_) {
        if (ground_) SDL_DestroyTexture(ground_);
        ground_ =
            SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, width_, height_);
        SDL_SetTextureBlendMode(ground_, SDL_BLENDMODE_NONE);
    }
    if (!ground_ || SDL_SetRenderTarget(renderer_, ground_)) return;
    for (std::size_t i = 0; i < sameSteps_; ++i) Draw(steps_[i], {0, 0, width_, height_});
    SDL_SetRenderTarget(renderer_, nullptr);
    groundSteps_ = sameSteps_;
}

void ChangedParts::Draw() {
    if (std::exchange(isDrawn_, true)) return;
    Compare();
    KeepGround();
    const std::vector<SDL_Rect> parts = Changed();
    hasNews_ = !parts.empty();
    for (const SDL_Rect& part : parts) {
        if (groundSteps_) {
            SDL_RenderSetClipRect(renderer_, &part);
            SDL_RenderCopy(renderer_, ground_, &part, &part);
        }
        for (std::size_t i = groundSteps_; i < steps_.size(); ++i) Draw(steps_[i], part);
    }
    SDL_RenderSetClipRect(renderer_, nullptr);
    isKnown_ = true;
    std::swap(steps_, last_);
}

void ChangedParts::Show() {
    Draw();
    if (hasNews_) SDL_RenderPresent(renderer_);
}

}  // namespace lordward
