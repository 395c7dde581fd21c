#pragma once

#include "engine/ui/widget_tween.h"
#include "tutorial/steps/guide_view_model.h"

namespace lordward {

// Clouds cover the screen, a film plays, and the clouds go. This also works while a battle is held.
class GuideViewPlayVideo : public GuideViewModel {
  public:
    Ref<TweenAlpha> tween;
    FIELDS(GuideViewModel, tween)

    void StartGuide(const GuideStepEntity& step) override;

  private:
    Routine Play();
};

}  // namespace lordward
