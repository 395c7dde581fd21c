#pragma once

#include <vector>

#include "engine/stage/box_collider.h"

namespace lordward {

class SceneObject;

// Keeps objects from being touched during a step. They can be touched again at the latest when this ends.
class HeldTouch {
  public:
    HeldTouch() = default;
    HeldTouch(const HeldTouch&) = delete;
    HeldTouch& operator=(const HeldTouch&) = delete;
    ~HeldTouch() { Release(); }

    // Holds everything on and below an object; does nothing without an object.
    void Hold(const SceneObject* object);
    void Free(const SceneObject* object);
    void Release();

  private:
    std::vector<Ref<BoxCollider>> held_;
};

}  // namespace lordward
