#pragma once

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

    // Bases that can be taken shine, and the chosen one more than they.
    static void LightBases(bool canBeTaken, const TowerBottom* chosen = nullptr);

    // None when there is no base.
    static TowerBottom* BaseUnderPointer();
    static bool IsOverTakeBack(const SceneObject* dragged);

  private:
    Ref<SceneObject> range_;
    bool mayStand_ = true;
};

}  // namespace lordward
