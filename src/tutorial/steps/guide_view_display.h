#pragma once

#include "tutorial/steps/guide_view_model.h"

namespace lordward {

// Shows or hides an object, or a hero of the battle.
class GuideViewDisplay : public GuideViewModel {
  public:
    void StartGuide(const GuideStepEntity& step) override;

  private:
    void ShowHero(bool isActive) const;
};

}  // namespace lordward
