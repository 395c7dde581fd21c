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
    // Expands or folds the group. Only one group of the screen is expanded at a time.
    void Toggle();
    // Shows the group once one of its buttons can be used.
    void ShowIfOpen();
    // Shows the red dot if one of the buttons has one.
    void RefreshRed();

    void OnCreate() override;

  private:
    void FitList();

    bool isExpanded_ = false;
    float floor_ = 0;  // lowest height that the list reaches down to
};

}  // namespace lordward
