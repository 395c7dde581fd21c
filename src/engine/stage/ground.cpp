#include "engine/stage/ground.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <random>

#include "engine/core/scene_object.h"
#include "engine/graphics/canvas.h"
#include "engine/stage/view.h"

namespace lordward {

REGISTER_COMPONENT(Ground);
REGISTER_COMPONENT(Road);
REGISTER_COMPONENT(Pedestal);

namespace {

// A circle that lies on the ground, as the viewer sees it.
std::vector<Vector2> Disc(const View& view, Vector3 middle, float radius) {
    constexpr int count = 40;
    std::vector<Vector2> corners;
    for (int i = 0; i < count; ++i) {
        float angle = glm::radians(360.0f / count * float(i));
        corners.push_back(view.Place(middle + Vector3(std::cos(angle), 0, std::sin(angle)) * radius));
    }
    return corners;
}

struct Track {
    Canvas& canvas;
    const View& view;
    const std::vector<Vector3>& points;

    // The ends and corners are round.
    void Fill(float width, const Color& color) const {
        for (std::size_t i = 0; i < points.size(); ++i) {
            canvas.FillPolygon({}, Disc(view, points[i], width / 2), color, color);
            if (i > 0) FillStretch(points[i - 1], points[i], width, color);
        }
    }

    void FillStretch(Vector3 from, Vector3 to, float width, const Color& color) const {
        if (from == to) return;
        Vector3 side = glm::normalize(glm::cross(Vector3(0, 1, 0), to - from)) * width / 2.0f;
        Vector2 corners[] = {view.Place(from - side), view.Place(from + side), view.Place(to + side),
                             view.Place(to - side)};
        canvas.FillPolygon({}, corners, color, color);
    }

    void FillDashes(float length, float gap, float width, const Color& color) const {
        for (std::size_t i = 1; i < points.size(); ++i) {
            Vector3 way = points[i] - points[i - 1];
            float all = glm::length(way);
            for (float at = gap / 2; at + length < all; at += length + gap) {
                Vector3 start = points[i - 1] + way * (at / all);
                FillStretch(start, start + way * (length / all), width, color);
            }
        }
    }
};

}  // namespace

void Ground::Draw(Canvas& canvas, const View& view) {
    Rect area = canvas.Area();
    Vector2 all[] = {area.min, {area.max.x, area.min.y}, area.max, {area.min.x, area.max.y}};
    canvas.FillPolygon({}, all, far, near);

    std::mt19937 random(static_cast<unsigned>(seed));
    auto between = [&](float low, float high) {
        return low + (high - low) * float(random() % 1000) / 1000;
    };
    for (int i = 0; i < 14; ++i) {
        Vector3 middle{between(-19, 19), 0, between(-16, 16)};
        Color hill = i % 2 ? near.WithAlpha(0.35f) : far.WithAlpha(0.3f);
        canvas.FillPolygon({}, Disc(view, Owner()->Position() + middle, between(1.5f, 3.4f)), hill, hill);
    }
}

void Road::Draw(Canvas& canvas, const View& view) {
    Track track{canvas, view, points};
    track.Fill(width + 0.4f, border);
    track.Fill(width, color);
    track.FillDashes(0.4f, 0.6f, 0.06f, Mix(color, border, 0.45f));
}

void Pedestal::Draw(Canvas& canvas, const View& view) {
    Vector3 place = Owner()->Position();
    float size = radius * Owner()->Scale().x;
    Color dark = Mix(color, Rgb(0x2c3a5a), 0.55f);
    canvas.FillPolygon({}, Disc(view, place - Vector3(0, 0.16f, 0), size), dark, dark);
    canvas.FillPolygon({}, Disc(view, place, size), Mix(color, dark, 0.7f), Mix(color, dark, 0.7f));
    canvas.FillPolygon({}, Disc(view, place, size * 0.93f), color, Mix(color, dark, 0.35f));
}

}  // namespace lordward
