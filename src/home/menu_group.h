#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A button of the main screen that shows and hides others.
class MenuGroup : public Component {
  public:
    Ref<Label> label;
    Ref<Sprite> selection, arrow;
    Ref<TweenAlpha> fade;
    Ref<TweenScale> grow;
    FIELDS(Component, label, selection, arrow, fade, grow)

    void SetExpanded(bool expanded);
    // Only one group of the screen is expanded.
    void Toggle();
    // A group is there once one of its buttons can be used.
    void ShowIfOpen();
    // Whether one of its buttons has a red dot.
    void RefreshRed();

    void OnCreate() override;

  private:
    void FitList();

    bool isExpanded_ = false;
    float floor_ = 0;  // below it its list never reaches
};

}  // namespace lordward
