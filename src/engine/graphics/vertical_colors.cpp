#include "engine/graphics/vertical_colors.h"

#include "engine/graphics/geometry.h"

namespace lordward {
namespace {

Color StopsAt(const std::vector<Shape::Stop>& stops, float t) {
    if (t <= stops.front().at) return stops.front().color;
    for (size_t i = 1; i < stops.size(); ++i) {
        const Shape::Stop &from = stops[i - 1], &to = stops[i];
        if (t < to.at) return Mix(from.color, to.color, (t - from.at) / (to.at - from.at));
    }
    return stops.back().color;
}

}  // namespace

Color VerticalColors::At(float y) const {
    float t = bottom > top ? std::clamp((y - top) / (bottom - top), 0.0f, 1.0f) : 0;
    Color color = stops && !stops->empty() ? StopsAt(*stops, t) : kWhite;
    if (look == Look::Grey) color = ToGrey(color);
    if (look == Look::Silhouette) color = kWhite.WithAlpha(color.a);
    return color * (topTint == bottomTint ? topTint : Mix(topTint, bottomTint, t));
}

std::vector<float> VerticalColors::Breaks(bool even) const {
    std::vector<float> breaks;
    bool changes = (stops && stops->size() > 1) || !(topTint == bottomTint);
    if (even && changes) {
        SDL_Color last = ToBytes(At(top + 0.5f));
        for (float y = top + 1; y < bottom; ++y) {
            SDL_Color color = ToBytes(At(y + 0.5f));
            if (color.r == last.r && color.g == last.g && color.b == last.b && color.a == last.a) continue;
            breaks.push_back(y);
            last = color;
        }
    } else if (stops && stops->size() > 1) {
        for (const Shape::Stop& stop : *stops) breaks.push_back(top + stop.at * (bottom - top));
    }
    return breaks;
}

}  // namespace lordward
