/*
 * Draws lines, flat polygons and text that are placed in the world. Each Draw first works out its
 * geometry in world or object units, then has the view turn it into canvas places, and fades its
 * colours by the view's alpha. Nothing is kept between frames; even the leaps of a jagged line
 * follow from the game time alone.
 */
#include "engine/stage/lines.h"

#include <cmath>
#include <cstdlib>
#include <glm/geometric.hpp>
#include <random>

#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/text_layout.h"
#include "engine/stage/view.h"

namespace lordward {

REGISTER_COMPONENT(LineRenderer);
REGISTER_COMPONENT(Polygon);
REGISTER_COMPONENT(SceneText);

std::vector<Vector3> LineRenderer::Jagged() const {
    if (jags <= 0) return points;
    constexpr float step = 0.8f, leaps = 15;  // a second
    // The seed changes 15 times a second of game time, so the line holds its form for a fifteenth
    // and then leaps. Frames within that time get the same numbers.
    std::minstd_rand random(static_cast<unsigned>(Time::Game() * leaps) + 1);
    std::vector<Vector3> jagged;
    for (std::size_t i = 1; i < points.size(); ++i) {
        // Pieces are at most about 0.8 long: a distance of 2 gives 3 parts. The added 1 also keeps
        // the division below from being by zero when two points coincide.
        const int parts = int(glm::distance(points[i - 1], points[i]) / step) + 1;
        for (int part = 0; part < parts; ++part) {
            Vector3 place = glm::mix(points[i - 1], points[i], float(part) / float(parts));
            // Only the inner points leap, and only in height, by up to jags either way. The given
            // points stay in place, so the line remains tied to its ends.
            if (part > 0) place.y += jags * (float(random() % 100) / 50 - 1);
            jagged.push_back(place);
        }
    }
    // Each stretch adds its start but not its end, so the last point is still to come.
    if (!points.empty()) jagged.push_back(points.back());
    return jagged;
}

void LineRenderer::Draw(Canvas& canvas, const View& view) {
    const std::vector<Vector3> points = Jagged();
    for (std::size_t i = 1; i < points.size(); ++i) {
        // The width is scaled by the view at the end of each piece, so a line that runs into the
        // distance changes its width piece by piece.
        Matrix place(1);
        place[3] = Vector4(points[i], 1);
        canvas.DrawLine({}, view.Place(points[i - 1]), view.Place(points[i]), width * view.Upright(place).y.y,
                        color.WithAlpha(color.a * view.alpha));
    }
}

std::vector<Vector2> Polygon::Corners() const {
    std::vector<Vector2> points;
    for (std::size_t i = 1; i < corners.size(); i += 2) points.emplace_back(corners[i - 1], corners[i]);
    if (shape == "square") points = {{-1, -1}, {1, -1}, {1, 1}, {-1, 1}};
    if (shape == "circle") {
        constexpr int count = 48;
        for (int i = 0; i < count; ++i) {
            float angle = glm::radians(360.0f / count * float(i));
            points.emplace_back(std::cos(angle), std::sin(angle));
        }
    }
    // The tip is at (-1, 0) and the radius is 2, so the middle of the arc touches (1, 0). "sector
    // 60" runs from -30 to 30 degrees, with arc ends near (0.73, -1) and (0.73, 1).
    if (shape.starts_with("sector ")) {
        constexpr int count = 24;
        float opening = std::strtof(shape.c_str() + 7, nullptr);
        points = {{-1, 0}};
        for (int i = 0; i <= count; ++i) {
            float angle = glm::radians(opening * (float(i) / count - 0.5f));
            points.emplace_back(2 * std::cos(angle) - 1, 2 * std::sin(angle));
        }
    }
    return points;
}

void Polygon::Draw(Canvas& canvas, const View& view) {
    std::vector<Vector2> points = Corners();
    if (points.size() < 3) return;
    // From here on the points are on the canvas, so the border's width below doesn't depend on the
    // distance.
    for (Vector2& point : points) point = view.Place(Owner()->ToWorld({point, 0}));
    Color fill = color.WithAlpha(color.a * view.alpha);
    canvas.FillPolygon({}, points, fill, fill);
    if (borderWidth <= 0) return;
    for (std::size_t i = 0; i < points.size(); ++i) {
        // The remainder leads from the last corner back to the first and closes the outline.
        canvas.DrawLine({}, points[i], points[(i + 1) % points.size()], borderWidth,
                        borderColor.WithAlpha(borderColor.a * view.alpha));
    }
}

void SceneText::Draw(Canvas& canvas, const View& view) {
    constexpr float size = 32;
    TextStyle style;
    style.size = size;
    style.bold = true;
    style.color = color;
    style.effect = TextEffect::Outline;
    TextLayout layout(text, style);
    // The text is laid out at size 32 and then scaled to the wanted height: 0.6 gives a factor of
    // 0.01875 before the view's own scale.
    Affine at = view.Upright(Owner()->World()) * Affine::Place({0, 0}, 0, Vector2(height / size));
    // Shifts by half the layout's size, so that the middle of the text is at the object's place.
    Vector2 corner = Vector2(-0.5f, 0.5f) * layout.Size();
    canvas.DrawText(at * Affine::Place(corner), layout, kWhite.WithAlpha(view.alpha));
}

}  // namespace lordward
