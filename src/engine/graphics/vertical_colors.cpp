/*
 * Works out a picture's colour at a height: the stops or the base colour, then the look, then the
 * tint. Stops and tints share one scale, 0 at the top and 1 at the bottom.
 */
#include "engine/graphics/vertical_colors.h"

#include "engine/graphics/geometry.h"

namespace lordward {
namespace {

Color StopsAt(const std::vector<Shape::Stop>& stops, float t) {
    if (t <= stops.front().at) return stops.front().color;
    for (size_t i = 1; i < stops.size(); ++i) {
        const Shape::Stop &from = stops[i - 1], &to = stops[i];
        // Here t is at least `from.at`, so the divisor is above zero even where two stops share a
        // place. With stops at 0.2 and 0.6, t = 0.3 gives a quarter of the way.
        if (t < to.at) return Mix(from.color, to.color, (t - from.at) / (to.at - from.at));
    }
    return stops.back().color;
}

}  // namespace

VerticalColors::VerticalColors(const PictureStyle& style, const Rect& area,
                               const std::vector<Shape::Stop>* stops)
    : VerticalColors(area.min.y, area.max.y, style.tint, style.bottomTint.value_or(style.tint)) {
    look_ = style.look;
    // Only the pointer is kept: the list has to outlive this object and its copies that still use
    // it.
    if (stops && !stops->empty()) stops_ = stops;
}

VerticalColors VerticalColors::With(const Color& color) const {
    VerticalColors result = *this;
    result.base_ = color;
    result.stops_ = nullptr;
    return result;
}

VerticalColors VerticalColors::Clear() const {
    VerticalColors result = *this;
    result.topTint_.a = result.bottomTint_.a = 0;
    return result;
}

Color VerticalColors::At(float y) const {
    // An area without height counts as all top, which avoids a division by zero.
    float t = bottom_ > top_ ? std::clamp((y - top_) / (bottom_ - top_), 0.0f, 1.0f) : 0;
    Color color = stops_ ? StopsAt(*stops_, t) : base_;
    if (look_ == Look::Grey) color = ToGrey(color);
    if (look_ == Look::Silhouette) color = kWhite.WithAlpha(color.a);
    return color * (topTint_ == bottomTint_ ? topTint_ : Mix(topTint_, bottomTint_, t));
}

std::vector<float> VerticalColors::Breaks() const {
    std::vector<float> breaks;
    if (!stops_ || stops_->size() < 2) return breaks;
    for (const Shape::Stop& stop : *stops_) breaks.push_back(top_ + stop.at * (bottom_ - top_));
    return breaks;
}

}  // namespace lordward
