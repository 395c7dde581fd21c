// Marks interface objects for the tutorial.
#pragma once

#include "engine/core/component.h"

namespace lordward {

// A panel that isn't ready to be pointed at: it is still opening, or waiting for its data.
class GuidePause : public Component {
  public:
    bool IsDone() const { return isDone_; }
    void SetIsDone(bool isDone) { isDone_ = isDone; }
    void SetDone() { isDone_ = true; }

    static void SetReady(SceneObject* object, bool isReady);
    // An object without this mark is always ready.
    static bool IsUIReady(const SceneObject* object);

  private:
    bool isDone_ = false;
};

// A step waits for the end of the object with this mark. The end of its scene doesn't count.
class GuideDestroyEvent : public Component {
  public:
    // Whether there is any object with this mark.
    static bool IsAnywhere() { return count_ > 0; }

    void OnCreate() override { ++count_; }
    void OnDestroy() override;

  private:
    static inline int count_ = 0;
};

}  // namespace lordward
