#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// Suggests a thing of the interface to the player, who is free to do something else. Who made it shows and
// hides it; a tap hides it, too.
class WeakGuidePoint : public Component {
  public:
    static constexpr int effectAlone = 6;

    Ref<SceneObject> mLeftUpArrow, mRightUpArrow, mLeftDownArrow, mRightDownArrow, mUpArrow, mDownArrow;
    Ref<SceneObject> effect, clickZone;
    FIELDS(Component, mLeftUpArrow, mRightUpArrow, mLeftDownArrow, mRightDownArrow, mUpArrow, mDownArrow,
           effect, clickZone)

    Callback<void()> action;  // after a tap

    // The effect alone on the parent, as large as it. A tap clicks the target; without one it can't be
    // tapped.
    static WeakGuidePoint* Create(SceneObject* parent, SceneObject* target);
    void Init(SceneObject* target);
    // From 0 on: left up, right up, left down, right down, up, down; or the effect alone.
    void SetArrow(int code);

  private:
    void OnTap();

    Ref<SceneObject> target_;
};

}  // namespace lordward
