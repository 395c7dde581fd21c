#pragma once

#include <vector>

#include "engine/stage/box_collider.h"

namespace lordward {

class SceneObject;

// Takes the touch from things for the time of a step, and gives it back at the latest when it ends.
class HeldTouch {
  public:
    HeldTouch() = default;
    HeldTouch(const HeldTouch&) = delete;
    HeldTouch& operator=(const HeldTouch&) = delete;
    ~HeldTouch() { Release(); }

    // What is on and below an object; nothing for none.
    void Hold(const SceneObject* object);
    void Free(const SceneObject* object);
    void Release();

  private:
    std::vector<Ref<BoxCollider>> held_;
};

}  // namespace lordward
