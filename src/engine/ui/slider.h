// A value from 0 to 1: a progress bar, or a slider when it has a thumb or a collider.
#pragma once

#include "engine/core/signal.h"
#include "engine/ui/control.h"
#include "engine/ui/picture_view.h"

namespace lordward {

class Slider : public Control {
  public:
    // Called when the value has changed, by the pointer or by code.
    Signal<Slider*> onChange;
    // The method to call, by name (see Handlers).
    std::string change;

    float Value() const { return value_; }
    void SetValue(float value);
    // With n steps the slider has only n different values; 0 and 1 leave it free.
    void SetSteps(int steps);

    // The part of the bar that shows the value, and the thumb at its end.
    OptionalRef<PictureView> bar;
    OptionalRef<SceneObject> thumb;

    void OnCreate() override;
    void OnPress(bool down) override;
    bool OnDragStart() override { return thumb != nullptr; }
    void OnDrag(Vector2 delta) override;

    FIELDS(Control, change, value_, steps_, vertical_, bar, thumb)

  private:
    void Follow();
    void ShowValue();

    float value_ = 0;
    int steps_ = 0;
    bool vertical_ = false;
};

}  // namespace lordward
