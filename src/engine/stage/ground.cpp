/*
 * Draws the lowest layers of a battlefield: the ground with its scattered spots and marks, then
 * roads and rivers as bands along a line of points. Each Draw looks up its colours by the
 * landscape's name, so changing the name recolours the component at its next drawing. The ground
 * keeps its random details between frames, while roads and rivers build their Way anew each time.
 * Within a component the later fills cover the earlier ones, so their order matters.
 */
#include "engine/stage/ground.h"

#include <cmath>
#include <random>

#include "engine/core/scene_object.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/picture.h"
#include "engine/stage/landscape.h"
#include "engine/stage/view.h"
#include "engine/stage/way.h"

namespace lordward {

REGISTER_COMPONENT(Ground);
REGISTER_COMPONENT(Road);
REGISTER_COMPONENT(River);

namespace {

// A circle that lies on the ground, as the viewer sees it.
std::vector<Vector2> Disc(const View& view, Vector3 middle, float radius) {
    // The corners lie 11.25 degrees apart. The z is pressed to 0.7, so a disc of radius 3 reaches
    // 3 along x but 2.1 along z.
    constexpr int count = 32;
    std::vector<Vector2> corners;
    for (int i = 0; i < count; ++i) {
        const float angle = glm::radians(360.0f / count * float(i));
        corners.push_back(view.Place(middle + Vector3(std::cos(angle), 0, std::sin(angle) * 0.7f) * radius));
    }
    return corners;
}

}  // namespace

// Makes the details only when the seed has changed, so Draw can call it in each frame. All values
// come from one generator in sequence: another draw or another order of draws changes everything
// after it, and thus the look of existing seeds.
void Ground::Scatter() {
    if (scattered_ == seed) return;
    scattered_ = seed;
    spots_.clear();
    marks_.clear();
    std::mt19937 random(static_cast<unsigned>(seed));
    // Goes in steps of a thousandth and stays below high: a remainder of 500 between 2.4 and 4.2
    // gives 3.3.
    const auto between = [&](float low, float high) {
        return low + (high - low) * float(random() % 1000) / 1000;
    };
    // One spot or none in each part of the field, so that they don't crowd.
    for (float x = -18; x <= 18; x += 9) {
        // Five columns by four rows make 20 parts. A spot strays by at most 3 in x and 2 in z, so
        // the middles of neighbouring columns stay about 3 apart or more, and those of rows about
        // 4.
        for (float z = -12; z <= 12; z += 8) {
            const Vector3 place(x + between(-3, 3), 0, z + between(-2, 2));
            const Spot spot{place, between(2.4f, 4.2f), random() % 2 == 0};
            // Keeps about two spots in three. The spot is made before this choice, so a dropped
            // one uses up as many random values as a kept one.
            if (random() % 3) spots_.push_back(spot);
        }
    }
    for (int i = 0; i < 40; ++i) {
        marks_.push_back({{between(-20, 20), 0, between(-13, 13)}, between(0.8f, 1.3f), true});
    }
}

void Ground::Draw(Canvas& canvas, const View& view) {
    Scatter();
    const Landscape& look = FindLandscape(landscape);
    // A picture's upright shape is what the canvas fills fastest.
    Picture ground;
    ground.hasShape = true;
    ground.shape.fill = {{look.far, 0}, {look.near, 1}};
    canvas.DrawPicture({}, canvas.Area().Grow(4), ground);
    // Spots are see-through and come before the marks, which would otherwise be dimmed by them.
    for (const Spot& spot : spots_) {
        const Color color = (spot.isDark ? look.dark : look.patch).WithAlpha(0.28f);
        canvas.FillPolygon({}, Disc(view, Owner()->Position() + spot.place, spot.size), color, color);
    }
    for (const Spot& mark : marks_) DrawMark(canvas, view, mark, look);
}

// Three blades, or three cracks.
void Ground::DrawMark(Canvas& canvas, const View& view, const Spot& mark, const Landscape& look) {
    const Vector2 foot = view.Place(mark.place);
    // Measures how wide one unit of the world is on the canvas at this place, so marks scale with
    // the view. If a unit covers 100 and the mark's size is 1, the blades get a size of 24 and a
    // line width of 4.8.
    const float size = (view.Place(mark.place + Vector3(1, 0, 0)).x - foot.x) * 0.24f * mark.size;
    const Color color = look.dark.WithAlpha(0.6f);
    for (float lean : {-0.6f, 0.1f, 0.7f}) {
        const Vector2 low = foot + Vector2(lean * size, 0);
        canvas.DrawLine({}, low, low + Vector2(lean * 0.5f, 1 - std::abs(lean) * 0.3f) * size, size * 0.2f,
                        color);
    }
}

void Road::Draw(Canvas& canvas, const View& view) {
    const Landscape& look = FindLandscape(landscape);
    const Way way(view, points);
    // A rim is a component of its own and draws just this wider band, 2.14 against the road's
    // 1.85.
    if (isRim) return way.Fill(canvas, width + 0.29f, look.border);
    way.Fill(canvas, width, look.road);
    way.FillDashes(canvas, 0.45f, 0.55f, 0.07f, 0, look.dash);
    // Pebbles
    way.FillDashes(canvas, 0.12f, 1.9f, 0.12f, 0.55f, look.dash);
    way.FillDashes(canvas, 0.14f, 2.7f, 0.12f, -0.6f, look.dash);
}

std::vector<Vector3> River::Points() const {
    std::vector<Vector3> points;
    // Takes the numbers in pairs and puts them at height 0. A last number without a partner is
    // ignored: 1, 2, 3, 4, 5 gives (1, 0, 2) and (3, 0, 4).
    for (std::size_t i = 1; i < course.size(); i += 2) points.emplace_back(course[i - 1], 0, course[i]);
    return points;
}

void River::Draw(Canvas& canvas, const View& view) {
    const Landscape& look = FindLandscape(landscape);
    const Way way(view, Points());
    // From the widest band to the narrowest, 2.2, 1.8 and 0.88, so that each leaves the edge of
    // the one below it visible.
    way.Fill(canvas, width, look.shore);
    way.Fill(canvas, width - 0.4f, look.water);
    way.Fill(canvas, width * 0.4f, look.light.WithAlpha(0.5f));
    way.FillDashes(canvas, 0.7f, 1.6f, 0.08f, 0.1f, kWhite.WithAlpha(0.7f));
    way.FillDashes(canvas, 0.5f, 2.5f, 0.07f, -0.55f, kWhite.WithAlpha(0.5f));
}

}  // namespace lordward
