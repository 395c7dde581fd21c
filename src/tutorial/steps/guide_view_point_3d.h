#pragma once

#include "tutorial/steps/guide_view_point.h"

namespace lordward {

// Points at an object of the scene. In battles only its text is shown, and a reply to the step's request ends
// it.
class GuideViewPoint3D : public GuideViewPoint {
  public:
    void StartGuide(const GuideStepEntity& step) override;

  private:
    void ClickStep();
};

}  // namespace lordward
