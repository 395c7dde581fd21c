// The base of all pointers: a hand at a target, with a frame around it. Everything else is dark and takes no
// touch, unless the step leaves the game free.
#pragma once

#include "engine/ui/widgets.h"
#include "tutorial/steps/guide_view_model.h"

namespace lordward {

class GuideViewPoint : public GuideViewModel {
  public:
    Ref<SceneObject> mContainer;  // is placed on the target
    Ref<Widget> mFocus, mFocusNoMask;
    Ref<SceneObject> mFocusCollider;
    Ref<SceneObject> mMaskBtn;       // takes the touches beside the target
    Ref<SceneObject> mFullCollider;  // takes all touches
    Ref<SceneObject> mFingerObj;     // shows the way of a drag
    Ref<SceneObject> mLeftUpArrow, mRightUpArrow, mLeftDownArrow, mRightDownArrow, mUpArrow, mDownArrow;
    FIELDS(GuideViewModel, mContainer, mFocus, mFocusNoMask, mFocusCollider, mMaskBtn, mFullCollider,
           mFingerObj, mLeftUpArrow, mRightUpArrow, mLeftDownArrow, mRightDownArrow, mUpArrow, mDownArrow)

    void OnCreate() override;
    // Also chooses the arrow.
    void StartGuide(const GuideStepEntity& step) override;

    void ChangeToMask() { SetMask(true); }
    void ChangeToNoMask() { SetMask(false); }

  protected:
    // Shows the step's text beside the pointer, if it has one.
    void ShowDialog();
    // Puts the frame around an area of the overlay's space.
    void PutOn(const Rect& area);
    // Hides everything but the finger.
    void HidePointer();
    void MoveDialog(Vector2 to);
    // Whether a window covers the battle.
    static bool IsCovered();
    // Whether the player has seen the battle for this many seconds without touching anything.
    bool HasHesitated(float seconds);

    Ref<SceneObject> mArrow;
    Ref<SceneObject> dialog_;  // panel of the dialog

  private:
    void SetMask(bool on);

    float before_ = 0;  // seconds in which the battle could be seen
};

}  // namespace lordward
