#pragma once

#include "engine/core/boxed.h"
#include "tutorial/steps/guide_view_point.h"
#include "tutorial/steps/held_touch.h"

namespace lordward {

// A finger shows how a hero is dragged onto a tower base: from another base, or from the object at the step's
// path. Nothing else can be touched until the task's hero stands there.
class GuideViewDragPoint : public GuideViewPoint {
  public:
    void StartGuide(const GuideStepEntity& step) override;
    void OnFrame() override;
    void OnDestroy() override;

  private:
    void OnEmbattleChange(const Params& params);
    bool IsDone() const;
    SceneObject* Source() const;
    void HoldField();
    void MoveFinger(Vector3 from);

    int mTargetPos_ = 0;
    int heroId_ = 0;
    bool isShown_ = false;
    double since_ = -1;  // since when there is nothing to drag
    HeldTouch held_;
};

}  // namespace lordward
