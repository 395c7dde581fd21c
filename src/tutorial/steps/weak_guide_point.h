#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// An arrow that a feature puts on a button to suggest the next move, outside of every task. Who made it shows
// and hides it; a tap hides it, too.
class WeakGuidePoint : public Component {
  public:
    static constexpr int effectAlone = 6;

    Ref<SceneObject> mLeftUpArrow, mRightUpArrow, mLeftDownArrow, mRightDownArrow, mUpArrow, mDownArrow;
    Ref<SceneObject> effect, clickZone;
    FIELDS(Component, mLeftUpArrow, mRightUpArrow, mLeftDownArrow, mRightDownArrow, mUpArrow, mDownArrow,
           effect, clickZone)

    Callback<void()> action;  // after a tap

    // Without a target it can't be tapped.
    static WeakGuidePoint* Create(SceneObject* parent, SceneObject* target);
    void Init(SceneObject* target);
    // A value of ArrowPos, or the effect alone.
    void SetArrow(int code);

  private:
    void OnTap();

    Ref<SceneObject> target_;
};

}  // namespace lordward
