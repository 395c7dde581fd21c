#pragma once

#include "engine/core/object.h"

namespace lordward {

class Agents;
class SceneObject;
class TowerBottom;

// Marks on the field while a hero is dragged: the bases where the hero may stand, and its reach.
class DropMarks {
  public:
    void Show(const Agents& hero);
    void Hide();
    // The mark of the reach follows the pointer, and rests on a base below it.
    void Follow();

    // Lights the bases that the hero can take, and the chosen one more than the others.
    static void LightBases(bool canBeTaken, const TowerBottom* chosen = nullptr);

    // The base under the pointer, or none.
    static TowerBottom* BaseUnderPointer();
    static bool IsOverTakeBack(const SceneObject* dragged);

  private:
    Ref<SceneObject> range_;
    bool mayStand_ = true;
};

}  // namespace lordward
