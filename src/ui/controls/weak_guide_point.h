#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// Points to a thing of the interface as a suggestion: the player is free to do something else. Its owner
// shows and hides the pointer; a tap hides it, too.
class WeakGuidePoint : public Component {
  public:
    static constexpr int effectAlone = 6;

    Ref<SceneObject> mLeftUpArrow, mRightUpArrow, mLeftDownArrow, mRightDownArrow, mUpArrow, mDownArrow;
    Ref<SceneObject> effect, clickZone;
    FIELDS(Component, mLeftUpArrow, mRightUpArrow, mLeftDownArrow, mRightDownArrow, mUpArrow, mDownArrow,
           effect, clickZone)

    Callback<void()> action;  // called after a tap

    // Makes the effect without an arrow, as large as the parent. A tap clicks the target; without one it
    // can't be tapped.
    static WeakGuidePoint* Create(SceneObject* parent, SceneObject* target);
    void Init(SceneObject* target);
    // Codes from 0 on: the arrow points left up, right up, left down, right down, up, down; or there is only
    // the effect.
    void SetArrow(int code);

  private:
    void OnTap();

    Ref<SceneObject> target_;
};

}  // namespace lordward
