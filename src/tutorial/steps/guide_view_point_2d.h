#pragma once

#include "tutorial/steps/guide_view_point.h"

namespace lordward {

// Points at an object of the interface, and follows it. A tap clicks the object.
//
// A target that can't be tapped never stops the player: while the target is missing, hidden or covered, the
// pointer is hidden and the game free; if that lasts, the step ends. A step that leaves the game free anyway
// is a hint: it waits until its target can be seen, and ends after a while. It also ends when its target is
// folded away in a group of buttons, or when the player taps its text. Time in which the player is away
// doesn't count.
class GuideViewPoint2D : public GuideViewPoint {
  public:
    void StartGuide(const GuideStepEntity& step) override;
    void OnFrame() override;

  protected:
    void WeakStep();

    Ref<SceneObject> mTargetObj;

  private:
    // Finds the target: the first usable object of those that the path names, with bars between them.
    void FindTarget();
    // The reason why the target can't be tapped; empty when it can.
    std::string Trouble(const Rect& area) const;
    SceneObject* Hit(const Rect& area) const;
    bool IsAsked(const Rect& area) const;  // a dialog with a question lies over the target
    void ShowPointer(bool on);
    void Place(const Rect& area);

    float shown_ = 0;    // seconds for which the player has seen the hint
    double since_ = -1;  // the last time at which the target could be tapped, or was rightly covered
};

}  // namespace lordward
