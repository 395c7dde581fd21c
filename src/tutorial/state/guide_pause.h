// Marks on interface objects that the tutorial looks at.
#pragma once

#include "engine/core/component.h"

namespace lordward {

// A panel that isn't ready to be pointed at: it still opens, or waits for its data.
class GuidePause : public Component {
  public:
    bool IsDone() const { return isDone_; }
    // Tells everybody when the panel gets ready.
    void SetIsDone(bool isDone);
    void SetDone() { isDone_ = true; }

    static void SetReady(SceneObject* object, bool isReady);
    // So is every object that never said otherwise.
    static bool IsUIReady(const SceneObject* object);

  private:
    bool isDone_ = false;
};

// The end of its object is what a step waits for.
class GuideDestroyEvent : public Component {
  public:
    void OnDestroy() override;
};

}  // namespace lordward
