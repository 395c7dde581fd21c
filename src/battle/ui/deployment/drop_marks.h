#pragma once

#include <vector>

#include "engine/core/object.h"

namespace lordward {

class Agents;
class SceneObject;
class TowerBottom;

// What the field shows while a hero is dragged: the bases where he may stand, and how far he would reach.
class DropMarks {
  public:
    void Show(const Agents& hero);
    void Hide();
    // The reach goes with the pointer, and rests on a base that is below it.
    void Follow();

    // None when there is no base.
    static TowerBottom* BaseUnderPointer();
    static bool IsOverTakeBack(const SceneObject* dragged);

  private:
    Ref<SceneObject> range_;
    std::vector<Ref<SceneObject>> places_;
    bool mayStand_ = true;
};

}  // namespace lordward
