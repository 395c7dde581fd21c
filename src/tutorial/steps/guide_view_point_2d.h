#pragma once

#include "tutorial/steps/guide_view_point.h"

namespace lordward {

// Points at an object of the interface, and follows it. A tap clicks the object.
//
// What can't be tapped holds nobody: while the target is missing, hidden or covered, the pointer is away and
// the game free; if that lasts, the step ends. A step that leaves the game free anyway is a hint: it waits
// until its target can be seen, and goes after a while, also when that lies folded away in a group of
// buttons, or when the player taps what is said. Whoever has been away finds time to read it.
class GuideViewPoint2D : public GuideViewPoint {
  public:
    void StartGuide(const GuideStepEntity& step) override;
    void OnFrame() override;

  protected:
    void WeakStep();

    Ref<SceneObject> mTargetObj;

  private:
    // The first that is in use of those that the path names, with bars between them.
    void FindTarget();
    // What is wrong with the target; empty when it can be tapped.
    std::string Trouble(const Rect& area) const;
    SceneObject* Hit(const Rect& area) const;
    bool IsAsked(const Rect& area) const;  // by a dialog that lies over the target
    void ShowPointer(bool on);
    void Place(const Rect& area);

    float shown_ = 0;    // seconds that count
    double since_ = -1;  // when the target could last be tapped, or had a reason not to
};

}  // namespace lordward
