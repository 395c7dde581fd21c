// The base of what points: a hand at a target, with a frame around it. Everything else is dark and takes no
// touch, unless the step leaves the game free.
#pragma once

#include "engine/ui/widgets.h"
#include "tutorial/steps/guide_view_model.h"

namespace lordward {

class GuideViewPoint : public GuideViewModel {
  public:
    Ref<SceneObject> mContainer;  // stands on the target
    Ref<Widget> mFocus, mFocusNoMask;
    Ref<SceneObject> mFocusCollider;
    Ref<SceneObject> mMaskBtn;       // takes the touches beside it
    Ref<SceneObject> mFullCollider;  // and that of everything
    Ref<SceneObject> mFingerObj;     // moves where something is to be dragged
    Ref<SceneObject> mLeftUpArrow, mRightUpArrow, mLeftDownArrow, mRightDownArrow, mUpArrow, mDownArrow;
    FIELDS(GuideViewModel, mContainer, mFocus, mFocusNoMask, mFocusCollider, mMaskBtn, mFullCollider,
           mFingerObj, mLeftUpArrow, mRightUpArrow, mLeftDownArrow, mRightDownArrow, mUpArrow, mDownArrow)

    void OnCreate() override;
    // Chooses the arrow.
    void StartGuide(const GuideStepEntity& step) override;

    void ChangeToMask() { SetMask(true); }
    void ChangeToNoMask() { SetMask(false); }

  protected:
    // The step's text beside the pointer, if it has one.
    void ShowDialog();
    // Frames an area of the overlay's space.
    void PutOn(const Rect& area);
    // Nothing but the finger is left.
    void HidePointer();
    void MoveDialog(Vector2 to);
    // A window lies over the battle.
    static bool IsCovered();
    // The player has had the battle before him for so long, and touches nothing.
    bool HasHesitated(float seconds);

    Ref<SceneObject> mArrow;
    Ref<SceneObject> dialog_;  // its panel

  private:
    void SetMask(bool on);

    float before_ = 0;  // for so many seconds
};

}  // namespace lordward
