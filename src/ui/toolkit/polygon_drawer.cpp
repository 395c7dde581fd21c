/*
 * Fills a polygon, given by child objects, with one colour. Draw() stores the corners and the
 * triangles between them, and the drawing overload only reads these. It applies the owner's
 * transform each time, so moving the owner needs no new Draw(), but moving a vertex does.
 */
#include "ui/toolkit/polygon_drawer.h"

#include "engine/graphics/canvas.h"
#include "engine/stage/view.h"
#include "ui/toolkit/triangulator.h"

namespace lordward {

REGISTER_COMPONENT(PolygonDrawer);

void PolygonDrawer::Draw() {
    std::vector<Vector3> corners;
    std::vector<Vector2> points;
    for (const auto& vertex : vertices) {
        corners.push_back(vertex->LocalPosition());
        points.emplace_back(corners.back());
    }
    // The triangles are indices into corners_, so both are replaced together.
    triangles_ = Triangulator(std::move(points)).Triangulate();
    corners_ = std::move(corners);
}

void PolygonDrawer::Draw(Canvas& canvas, const View& view) {
    std::vector<Vertex> seen;
    for (const Vector3& corner : corners_) {
        seen.push_back({view.Place(Owner()->ToWorld(corner)), {0, 0}, color.WithAlpha(color.a * view.alpha)});
    }
    if (!triangles_.empty()) canvas.DrawTriangles({}, seen, triangles_);
}

}  // namespace lordward
