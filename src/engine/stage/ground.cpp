#include "engine/stage/ground.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <random>

#include "engine/core/scene_object.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/picture.h"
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

// Plants keep away from roads and towers.
bool IsFree(Vector3 place) {
    for (const Drawable* drawable : Drawable::All()) {
        if (const auto* road = dynamic_cast<const Road*>(drawable)) {
            for (std::size_t i = 1; i < road->points.size(); ++i) {
                Vector3 way = road->points[i] - road->points[i - 1];
                float part = glm::dot(place - road->points[i - 1], way) / std::max(glm::dot(way, way), 0.01f);
                Vector3 nearest = road->points[i - 1] + way * std::clamp(part, 0.0f, 1.0f);
                if (glm::distance(place, nearest) < road->width * 0.5f + 0.7f) return false;
            }
        }
        if (const auto* base = dynamic_cast<const Pedestal*>(drawable)) {
            if (glm::distance(place, base->Owner()->Position()) < base->radius + 0.6f) return false;
        }
    }
    return true;
}

void DrawPlant(Canvas& canvas, const View& view, Vector3 place, unsigned kind) {
    static const std::vector<Picture> plants = [] {
        std::vector<Picture> pictures;
        for (const char* glyph : {"🌿", "🌱", "🌼", "🪨", "🌿", "☘️", "🌱", "🍄"}) {
            pictures.emplace_back().glyph = glyph;
        }
        return pictures;
    }();
    Matrix at(1);
    at[3] = Vector4(place, 1);
    float size = view.Upright(at).y.y * (0.5f + 0.1f * float(kind / 8 % 4));
    PictureStyle style;
    style.tint = Color{0.86f, 0.95f, 0.82f, 0.9f};
    style.flipX = kind / 32 % 2;
    canvas.DrawPicture(Affine::Place(view.Place(place)), Rect::Centered({0, size / 2}, {size, size}),
                       plants[kind % plants.size()], style);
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
    // A picture's upright shape is what the canvas fills fastest.
    Picture grass;
    grass.hasShape = true;
    grass.shape.fill = {{far, 0}, {near, 1}};
    canvas.DrawPicture({}, canvas.Area().Grow(4), grass);

    std::mt19937 random(static_cast<unsigned>(seed));
    auto between = [&](float low, float high) { return low + (high - low) * float(random() % 1000) / 1000; };
    // One hill or none in each part of the field, so that they don't crowd.
    for (float x = -16; x <= 16; x += 8) {
        for (float z = -12; z <= 12; z += 8) {
            Vector3 place = Owner()->Position() + Vector3(x + between(-2, 2), 0, z + between(-2, 2));
            float size = between(1.4f, 2.8f);
            Color hill = (random() % 2 ? near : far).WithAlpha(0.25f);
            if (random() % 3 == 0) continue;
            canvas.FillPolygon({}, Disc(view, place, size), hill, hill);
        }
    }
    for (int i = 0; i < 70; ++i) {
        Vector3 place = Owner()->Position() + Vector3(between(-17, 17), 0, between(-14, 14));
        unsigned kind = random();
        if (IsFree(place)) DrawPlant(canvas, view, place, kind);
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
