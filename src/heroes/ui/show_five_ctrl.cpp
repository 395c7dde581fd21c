/*
 * Draws ratings as a filled five-sided shape with an outline. Init turns each rating into a corner
 * through OnAxis and moves the polygon's vertices there, then DrawLines lays a sprite along each
 * side. The vertices, attrName and points need at least five entries each, as they are indexed
 * without a check.
 */
#include "heroes/ui/show_five_ctrl.h"

#include <algorithm>
#include <cmath>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"

namespace lordward {

REGISTER_COMPONENT(ShowFiveCtrl);

namespace {

constexpr std::size_t axes = 5;

// The point on an axis at some distance from the middle. Axes go clockwise from the top.
Vector3 OnAxis(std::size_t axis, float length) {
    // Sine gives x and cosine y, so axis 0 points straight up. Axis 1 at length 130 ends near
    // (123.6, 40.2).
    const float angle = glm::radians(72.0f * static_cast<float>(axis));
    return {length * std::sin(angle), length * std::cos(angle), 0};
}

}  // namespace

void ShowFiveCtrl::Init(const std::vector<int>& ratings, Kind kind) {
    const GlobalConfig& settings = GlobalConfig::Instance();
    const int full =
        std::max(kind == OfTower ? settings.heroFiveAgrsTowerRatio : settings.heroFiveAgrsBattleRatio, 1);
    std::vector<Vector3> corners;
    for (std::size_t i = 0; i < axes; ++i) {
        // A missing rating counts as 0 and puts its corner in the middle. With full at 200, a
        // rating of 150 reaches 97.5 of 130.
        const int rating = i < ratings.size() ? std::clamp(ratings[i], 0, full) : 0;
        const float length = static_cast<float>(maxLength * rating) / static_cast<float>(full);
        corners.push_back(OnAxis(i, length));
        polygonDrawer->vertices[i]->SetLocalPosition(corners[i]);
        attrName[i]->SetText(LanguageTool::GetText(FormatText("five_{0}_{1}", int{kind}, i)));
    }
    const Color& color = kind == OfTower ? blue : yellow;
    polygonDrawer->color = color;
    polygonDrawer->color.a = 0.45f;
    polygonDrawer->Draw();
    DrawLines(corners, color);
}

void ShowFiveCtrl::DrawLines(const std::vector<Vector3>& corners, const Color& color) {
    for (std::size_t i = 0; i < axes; ++i) {
        // Adding axes - 1 finds the corner before without going below zero in unsigned numbers:
        // for corner 0 it gives 4.
        const Vector3 from = corners[(i + axes - 1) % axes], way = corners[i] - from;
        SceneObject* line = points[i]->Owner();
        line->SetLocalPosition(from + way * 0.5f);
        line->SetLocalEuler({0, 0, glm::degrees(std::atan2(way.y, way.x))});
        points[i]->SetWidth(std::ceil(glm::length(way)) + 1);
        points[i]->SetColor(color);
    }
}

}  // namespace lordward
