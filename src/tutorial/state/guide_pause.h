// Marks on interface objects that the tutorial looks at.
#pragma once

#include "engine/core/component.h"

namespace lordward {

// A panel that isn't ready to be pointed at: it still opens, or waits for its data.
class GuidePause : public Component {
  public:
    bool IsDone() const { return isDone_; }
    void SetIsDone(bool isDone) { isDone_ = isDone; }
    void SetDone() { isDone_ = true; }

    static void SetReady(SceneObject* object, bool isReady);
    // So is every object that never said otherwise.
    static bool IsUIReady(const SceneObject* object);

  private:
    bool isDone_ = false;
};

// The end of its object is what a step waits for. The end of its scene doesn't count.
class GuideDestroyEvent : public Component {
  public:
    // There is an object whose end is waited for.
    static bool IsAnywhere() { return count_ > 0; }

    void OnCreate() override { ++count_; }
    void OnDestroy() override;

  private:
    static inline int count_ = 0;
};

}  // namespace lordward
