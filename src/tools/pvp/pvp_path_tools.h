#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace lordward {

class PvpScheduler;
class SceneObject;

// The three roads of a field of duels: their bends can be dragged, and the points between them are marked and
// handed to the scheduler. The bends are logged in the form of the scheduler's template.
class PvpPathTools : public Component {
  public:
    float intervalDis = 0.14f;  // from one point to the next
    FIELDS(Component, intervalDis)

    void Init(PvpScheduler& scheduler);
    void SetShown(bool isShown);

  private:
    // Takes the bends of a road as they are on the field now.
    void CopyPath(std::size_t road);
    // Leads the scheduler's road through the points.
    void PosTest(std::size_t road);
    // The points of a road. They are also marked on the field.
    std::vector<Vector3> GetPath(std::size_t road);
    void Show(std::size_t road, const std::vector<Vector3>& points);
    void Log() const;
    SceneObject* AddBend(std::size_t road, Vector3 place);

    Ref<PvpScheduler> pvpScheduler_;
    std::vector<Vector3> paths_[3];
    std::vector<Ref<SceneObject>> bends_[3], markers_[3];
};

}  // namespace lordward
