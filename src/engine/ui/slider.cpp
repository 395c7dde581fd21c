/*
 * Turns touches into a value from 0 to 1, and the value into the bar's fill and the thumb's place.
 * Presses and drags go through Follow to SetValue, which shows and reports a value if it differs
 * from the last one.
 */
#include "engine/ui/slider.h"

#include <algorithm>
#include <cmath>

#include "engine/core/handlers.h"

namespace lordward {

REGISTER_COMPONENT(Slider);

void Slider::OnCreate() { ShowValue(); }

void Slider::SetSteps(int steps) {
    steps_ = steps;
    // Rounds the present value to the new steps, which may call the listeners.
    SetValue(value_);
}

void Slider::SetValue(float value) {
    // A way without width or height can make Follow divide 0 by 0, and clamp would let the result
    // through.
    value = std::isnan(value) ? 0 : std::clamp(value, 0.0f, 1.0f);
    if (steps_ > 1) {
        // Five steps have four gaps: 0.6 becomes 2.4, is rounded to 2 and gives 0.5.
        float last = static_cast<float>(steps_ - 1);
        value = std::round(value * last) / last;
    }
    if (value == value_) return;
    value_ = value;
    ShowValue();
    onChange(this);
    if (!change.empty()) Handlers::CallByName(Owner(), change);
}

void Slider::OnPress(bool down) {
    if (down && thumb) Follow();
}

void Slider::OnDrag(Vector2) {
    if (thumb) Follow();
}

// The widget on the slider's own object is the way of the thumb, from 0 to 1.
void Slider::Follow() {
    const Widget* way = Owner()->Get<Widget>();
    if (!way) return;
    Vector2 point = Owner()->ToLocal({Touch::Position(), 0});
    Vector2 part = (point - way->Area().min) / way->Size();
    SetValue(vertical_ ? part.y : part.x);
}

void Slider::ShowValue() {
    if (bar) {
        bar->SetFillMethod(vertical_ ? FillMethod::Vertical : FillMethod::Horizontal);
        bar->SetFill(value_);
    }
    const Widget* way = Owner()->Get<Widget>();
    if (!thumb || !way) return;
    // The other axis and the depth stay as they are.
    Vector3 position = thumb->LocalPosition();
    if (vertical_) {
        position.y = way->Area().min.y + way->Height() * value_;
    } else {
        position.x = way->Area().min.x + way->Width() * value_;
    }
    thumb->SetLocalPosition(position);
}

}  // namespace lordward
