#include "engine/graphics/vertical_colors.h"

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

Color ToGrey(const Color& color) {
    float grey = 0.3f * color.r + 0.59f * color.g + 0.11f * color.b;
    return {grey, grey, grey, color.a};
}

}  // namespace

Color VerticalColors::At(float y) const {
    float t = bottom > top ? std::clamp((y - top) / (bottom - top), 0.0f, 1.0f) : 0;
    Color color = stops && !stops->empty() ? StopsAt(*stops, t) : kWhite;
    if (look == Look::Grey) color = ToGrey(color);
    if (look == Look::Silhouette) color = kWhite.WithAlpha(color.a);
    return color * (topTint == bottomTint ? topTint : Mix(topTint, bottomTint, t));
}

}  // namespace lordward
