#include "ui/controls/held_button.h"

#include <utility>

#include "engine/ui/pending_click.h"

namespace lordward {

void HeldButton::Listen(SceneObject* button, Callback<void()> step) {
    auto* held = button->Get<HeldButton>();
    if (!held) held = button->Add<HeldButton>();
    held->step_ = std::move(step);
    TouchListener::Of(button).onPress = Bind<&HeldButton::OnPress>(held);
}

void HeldButton::OnPress(SceneObject*, bool isDown) {
    constexpr float untilRepeat = 0.4f, betweenSteps = 0.06f;
    CancelAllCalls();
    // It may have just come under the finger that has opened its window.
    if (!isDown || !Touch::IsPressMeant()) return;
    Step();
    CallLater(Bind<&HeldButton::Step>(this), untilRepeat, betweenSteps);
}

// A request that the step sends counts as the player's own, as with a click.
void HeldButton::Step() {
    PendingClick::Handle(Owner(), [this] { step_(); });
}

}  // namespace lordward
