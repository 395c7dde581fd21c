#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace lordward {

class PvpScheduler;
class SceneObject;

// The three roads of a field of duels: their bends can be dragged, and the points between them are marked and
// handed to the scheduler. The log tells the bends as the scheduler's template writes them.
class PvpPathTools : public Component {
  public:
    float intervalDis = 0.14f;  // from one point to the next
    FIELDS(Component, intervalDis)

    void Init(PvpScheduler& scheduler);
    void SetShown(bool isShown);

  private:
    // Takes the bends of a road as they lie now.
    void CopyPath(std::size_t road);
    // The scheduler's road leads through its points.
    void PosTest(std::size_t road);
    // Marks them, too.
    std::vector<Vector3> GetPath(std::size_t road);
    void Show(std::size_t road, const std::vector<Vector3>& points);
    void Log() const;
    SceneObject* AddBend(std::size_t road, Vector3 place);

    Ref<PvpScheduler> pvpScheduler_;
    std::vector<Vector3> paths_[3];
    std::vector<Ref<SceneObject>> bends_[3], markers_[3];
};

}  // namespace lordward
