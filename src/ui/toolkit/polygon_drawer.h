#pragma once

#include <vector>

#include "engine/core/scene_object.h"
#include "engine/graphics/color.h"
#include "engine/stage/drawable.h"

namespace lordward {

// Fills the polygon between its corners.
class PolygonDrawer : public Drawable {
  public:
    Color color;
    std::vector<Ref<SceneObject>> vertices;  // the polygon's corners, children of the object, in order
    FIELDS(Drawable, color, vertices)

    // Call this when the corners have changed.
    void Draw();

    void OnStart() override { Draw(); }
    void Draw(Canvas& canvas, const View& view) override;

  private:
    std::vector<Vector3> corners_;
    std::vector<int> triangles_;
};

}  // namespace lordward
