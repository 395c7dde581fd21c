/*
 * Turns touches into clicks, one at a time among all buttons, and keeps the pictures pressed or
 * grey to match. A click runs the signal first, then the handler named in `click`.
 */
#include "engine/ui/button.h"

#include "engine/core/guard.h"
#include "engine/core/handlers.h"
#include "engine/stage/box_collider.h"
#include "engine/ui/picture_view.h"
#include "engine/ui/touch_listener.h"

namespace lordward {
namespace {

Ref<Button> current;  // its click is being handled

}  // namespace

REGISTER_COMPONENT(Button);

void Button::OnCreate() {
    if (!usable_) SetUsable(false);
}

void Button::SetUsable(bool usable) {
    usable_ = usable;
    SetTouchable(Owner(), usable);
    for (PictureView* picture : Owner()->GetAllBelow<PictureView>(true)) {
        picture->SetLook(usable ? Look::Normal : Look::Grey);
    }
}

void Button::Click() {
    if (!usable_ || current) return;
    current = this;
    // What onClick runs may destroy the button, so the owner is checked again before the members
    // are used.
    Ref<SceneObject> owner = Owner();
    Guard("click", [&] { onClick(); });
    if (owner && !click.empty()) Handlers::CallByName(owner.Get(), click);
    current = nullptr;
}

void Button::OnPress(bool down) {
    if (PictureView* picture = Owner()->Get<PictureView>()) picture->SetPressed(down && usable_);
}

void Button::OnClick() { Click(); }

// A button hidden while it is held would otherwise still look pressed when shown again.
void Button::OnHide() { OnPress(false); }

}  // namespace lordward
