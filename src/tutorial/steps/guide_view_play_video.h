#pragma once

#include "engine/ui/widget_tween.h"
#include "tutorial/steps/guide_view_model.h"

namespace lordward {

// Clouds cover the screen, a film plays, and they go. All of it also while the battle stands.
class GuideViewPlayVideo : public GuideViewModel {
  public:
    Ref<TweenAlpha> tween;
    FIELDS(GuideViewModel, tween)

    void StartGuide(const GuideStepEntity& step) override;

  private:
    Routine Play();
};

}  // namespace lordward
