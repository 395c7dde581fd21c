#pragma once

#include "tutorial/steps/guide_view_model.h"

namespace lordward {

// Waits for the end of an object that a step before has marked.
class GuideViewCondition : public GuideViewModel {
  public:
    void StartGuide(const GuideStepEntity& step) override;

  private:
    void OnComplete();
};

}  // namespace lordward
