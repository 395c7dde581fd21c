#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace lordward {

class PvpScheduler;
class SceneObject;

// The three roads of a field of duels: their bends can be dragged, and every point at which a fighter stops
// is marked. The log tells the roads as the scheduler's template writes them.
class PvpPathTools : public Component {
  public:
    void Init(PvpScheduler& scheduler);
    void SetShown(bool isShown);

  private:
    // The bends of a road, as they lie now, become the scheduler's.
    void CopyPath(std::size_t road);
    // Marks its points anew.
    void PosTest(std::size_t road);
    void Log() const;
    SceneObject* AddBend(std::size_t road, Vector3 place);

    Ref<PvpScheduler> pvpScheduler_;
    std::vector<Ref<SceneObject>> bends_[3], markers_[3];
};

}  // namespace lordward
