#pragma once

#include "tutorial/steps/guide_view_point.h"

namespace lordward {

// Points at an object of the scene. In battles only the step's text is shown, and the reply to the step's
// request ends the step.
class GuideViewPoint3D : public GuideViewPoint {
  public:
    void StartGuide(const GuideStepEntity& step) override;

  private:
    void ClickStep();
};

}  // namespace lordward
