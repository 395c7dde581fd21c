#include "engine/graphics/painter.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <cstring>
#include <utility>

namespace lordward {
namespace {

using Word = std::uint32_t;
// Blue, green, red and alpha, with which the compiler reckons at once; in the second, each has room for a
// product.
using Bytes = std::uint8_t __attribute__((vector_size(4)));
using Parts = std::uint16_t __attribute__((vector_size(8)));
using TwoBytes = std::uint8_t __attribute__((vector_size(8)));
using TwoParts = std::uint16_t __attribute__((vector_size(16)));
using Ints = std::int32_t __attribute__((vector_size(16)));
using Floats = float __attribute__((vector_size(16)));

constexpr int kAlpha = 3;
constexpr int kOne = 1 << 16;  // of numbers that are counted in 65536ths

Parts Spread(Word pixel) { return __builtin_convertvector(std::bit_cast<Bytes>(pixel), Parts); }
Word Join(Parts parts) { return std::bit_cast<Word>(__builtin_convertvector(parts, Bytes)); }

// Two neighbouring pixels, which take no longer than one.
TwoParts SpreadTwo(const Word* pixels) {
    TwoBytes bytes;
    std::memcpy(&bytes, pixels, sizeof bytes);
    return __builtin_convertvector(bytes, TwoParts);
}

// Mixes two colours, with `share` 256ths of the second one.
template <class Colors>
Colors Mix(Colors a, Colors b, int share) {
    return (a * std::uint16_t(256 - share) + b * std::uint16_t(share) + std::uint16_t(128)) >> 8;
}

// The tint must be exact: plain areas lie beside those that take their form from a white picture.
Parts Tint(Parts pixel, Parts tint) {
    const Parts product = pixel * tint + std::uint16_t(128);
    return (product + (product >> 8)) >> 8;
}

template <class Texel, class Color>
void BlendRow(Word* target, int count, const Texel& texel, const Color& color) {
    for (int i = 0; i < count; ++i) {
        const Parts plain = texel(i);
        if (plain[kAlpha] == 0) continue;
        const Parts pixel = color(plain, i);
        if (pixel[kAlpha] == 255) {
            target[i] = Join(pixel);
            continue;
        }
        target[i] = Join(Mix(Spread(target[i]), pixel, pixel[kAlpha] + (pixel[kAlpha] >> 7)));
    }
}

// Something that changes evenly over a triangle.
template <class T>
struct Slope {
    T atCorner, x, y;

    T At(float right, float down) const { return atCorner + x * right + y * down; }
};

// A place in the texture along a row of pixels, in 65536ths.
struct Run {
    int from, step;

    int At(int i) const { return from + i * step; }
};

Run Within(float from, float to, int count, int texels) {
    const float last = float(texels - 1) - 0.01f;
    const int first = int(std::clamp(from, 0.0f, last) * kOne), end = int(std::clamp(to, 0.0f, last) * kOne);
    // The step is computed between whole numbers: a rounded float could lead out of the texture.
    return {first, (end - first) / std::max(count - 1, 1)};
}

Floats Channels(SDL_Color color) {
    return Floats{float(color.b), float(color.g), float(color.r), float(color.a)};
}

Ints InSteps(Floats color) {
    for (int i = 0; i < 4; ++i) color[i] = std::clamp(color[i], 0.0f, 255.0f);
    return __builtin_convertvector(color * float(kOne), Ints);
}

Parts Rounded(Ints color) { return __builtin_convertvector((color + kOne / 2) >> 16, Parts); }

class Triangle {
  public:
    Triangle(const Pixels* texture, const SDL_Vertex& a, const SDL_Vertex& b, const SDL_Vertex& c)
        : texture_(texture), corners_{a.position, b.position, c.position} {
        const float bx = b.position.x - a.position.x, by = b.position.y - a.position.y;
        const float cx = c.position.x - a.position.x, cy = c.position.y - a.position.y;
        const float area = bx * cy - by * cx;
        isFlat_ = std::abs(area) < 1e-6f;
        if (isFlat_) return;
        const auto slope = [&](auto atA, auto atB, auto atC) {
            const auto toB = atB - atA, toC = atC - atA;
            return Slope<decltype(atA)>{atA, (toB * cy - toC * by) / area, (toC * bx - toB * cx) / area};
        };
        color_ = slope(Channels(a.color), Channels(b.color), Channels(c.color));
        for (int i = 0; i < 4; ++i) hasEvenRows_ &= std::abs(color_.x[i]) < 1e-4f;
        if (!texture) return;
        const auto width = float(texture->width), height = float(texture->height);
        u_ = slope(a.tex_coord.x * width, b.tex_coord.x * width, c.tex_coord.x * width);
        v_ = slope(a.tex_coord.y * height, b.tex_coord.y * height, c.tex_coord.y * height);
        u_.atCorner -= 0.5f;
        v_.atCorner -= 0.5f;
    }

    void Paint(const Pixels& target, const SDL_Rect& clip) const {
        if (isFlat_) return;
        const auto [top, bottom] = std::minmax({corners_[0].y, corners_[1].y, corners_[2].y});
        const int end = std::min(FirstFrom(bottom), clip.y + clip.h);
        for (int y = std::max(FirstFrom(top), clip.y); y < end; ++y) {
            auto [left, right] = RowAt(float(y) + 0.5f);
            left = std::max(left, clip.x);
            right = std::min(right, clip.x + clip.w);
            if (left >= right) continue;
            PaintRow(target.first + std::ptrdiff_t(y) * target.stride + left, right - left,
                     float(left) + 0.5f - corners_[0].x, float(y) + 0.5f - corners_[0].y);
        }
    }

  private:
    // A pixel belongs to the triangle in which its middle lies.
    static int FirstFrom(float edge) { return int(std::ceil(edge - 0.5f)); }

    // Neighbouring triangles find the same place on the side that they share: no pixel is drawn twice or left
    // out.
    std::pair<int, int> RowAt(float y) const {
        float left = 1e6f, right = -1e6f;
        for (std::size_t i = 0; i < 3; ++i) {
            SDL_FPoint from = corners_[i], to = corners_[(i + 1) % 3];
            if (from.y > to.y) std::swap(from, to);
            if (y < from.y || y >= to.y) continue;
            const float x = from.x + (y - from.y) * (to.x - from.x) / (to.y - from.y);
            left = std::min(left, x);
            right = std::max(right, x);
        }
        return {FirstFrom(left), FirstFrom(right)};
    }

    // `right` and `down` lead from the first corner to the middle of the first pixel.
    void PaintRow(Word* target, int count, float right, float down) const {
        const Ints first = InSteps(color_.At(right, down));
        const Parts tint = Rounded(first);
        if (!hasEvenRows_) {
            const Ints last = InSteps(color_.At(right + float(count - 1), down));
            const Ints step = (last - first) / std::max(count - 1, 1);
            PaintTexels(target, count, right, down,
                        [&](Parts texel, int i) { return Tint(texel, Rounded(first + step * i)); });
        } else if (!texture_ && tint[kAlpha] == 255) {
            std::fill_n(target, count, Join(tint));
        } else if (Join(tint) == ~Word(0)) {
            PaintTexels(target, count, right, down, [](Parts texel, int) { return texel; });
        } else {
            PaintTexels(target, count, right, down, [&](Parts texel, int) { return Tint(texel, tint); });
        }
    }

    template <class Color>
    void PaintTexels(Word* target, int count, float right, float down, const Color& color) const {
        if (!texture_) {
            const auto white = [](int) { return Spread(~Word(0)); };
            return BlendRow(target, count, white, color);
        }
        const float u = u_.At(right, down), endU = u_.At(right + float(count - 1), down);
        const float v = v_.At(right, down), endV = v_.At(right + float(count - 1), down);
        if (const Word* first = Exact(u, endU, v, endV, count)) {
            const std::ptrdiff_t step = endU < u ? -1 : 1;
            return BlendRow(
                target, count, [=](int i) { return Spread(first[i * step]); }, color);
        }
        const Run across = Within(u, endU, count, texture_->width);
        const Run along = Within(v, endV, count, texture_->height);
        BlendRow(
            target, count, [&](int i) { return Between(across.At(i), along.At(i)); }, color);
    }

    // The first texel of a row that is shown without mixing; none when the texels have to be mixed.
    const Word* Exact(float u, float endU, float v, float endV, int count) const {
        const auto isNear = [](float a, float b) { return std::abs(a - b) < 0.06f; };
        const float first = std::round(u), last = std::round(endU), row = std::round(v);
        if (!isNear(u, first) || !isNear(endU, last) || !isNear(v, row) || !isNear(endV, row)) return nullptr;
        if (std::abs(last - first) != float(count - 1)) return nullptr;
        if (std::min({first, last, row}) < 0 || row >= float(texture_->height)) return nullptr;
        if (std::max(first, last) >= float(texture_->width)) return nullptr;
        return texture_->first + std::ptrdiff_t(row) * texture_->stride + std::ptrdiff_t(first);
    }

    // The mixture of four neighbouring texels, in 65536ths from the middle of the first one.
    Parts Between(int u, int v) const {
        const Word* above = texture_->first + std::ptrdiff_t(v >> 16) * texture_->stride + (u >> 16);
        const Word* below = above + texture_->stride;
        if ((above[0] | above[1] | below[0] | below[1]) >> 24 == 0) return Parts{};
        const int right = u >> 8 & 0xFF, down = v >> 8 & 0xFF;
        const TwoParts both = Mix(SpreadTwo(above), SpreadTwo(below), down);
        return Mix(__builtin_shufflevector(both, both, 0, 1, 2, 3),
                   __builtin_shufflevector(both, both, 4, 5, 6, 7), right);
    }

    const Pixels* texture_;
    std::array<SDL_FPoint, 3> corners_;
    bool isFlat_, hasEvenRows_ = true;
    Slope<Floats> color_;
    Slope<float> u_, v_;  // in texels, from the middle of the first one
};

}  // namespace

void PaintTriangles(const Pixels& target, const SDL_Rect& clip, const Pixels* texture,
                    std::span<const SDL_Vertex> corners, std::span<const int> indices) {
    const auto corner = [&](std::size_t i) -> const SDL_Vertex& { return corners[std::size_t(indices[i])]; };
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
        Triangle(texture, corner(i), corner(i + 1), corner(i + 2)).Paint(target, clip);
    }
}

}  // namespace lordward
