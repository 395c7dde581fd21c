/*
 * Keeps an on/off value and lets a toggle that goes on switch off the others of its group, which
 * it finds in a list that OnShow and OnHide keep.
 */
#include "engine/ui/toggle.h"

#include "engine/core/handlers.h"
#include "engine/ui/panel.h"

namespace lordward {
namespace {

std::vector<Toggle*>& Shown() {
    static std::vector<Toggle*> shown;
    return shown;
}

}  // namespace

REGISTER_COMPONENT(Toggle);

void Toggle::OnCreate() { ShowState(); }
void Toggle::OnShow() { Shown().push_back(this); }
void Toggle::OnHide() { std::erase(Shown(), this); }

void Toggle::OnClick() {
    // A tap can't switch off the one that is on in a group; SetValue(false) can.
    if (value_ && group_ != 0) return;
    SetValue(!value_);
}

void Toggle::SetSilently(bool value) {
    value_ = value;
    ShowState();
}

void Toggle::SetValue(bool value) {
    if (value == value_) return;
    SetSilently(value);
    if (value && group_ != 0) {
        const Panel* panel = Owner()->GetAbove<Panel>();
        // Goes through a copy, since listeners called by SetValue may show or hide toggles and so
        // change the list.
        for (Toggle* other : std::vector(Shown())) {
            if (other != this && other->IsActive() && other->group_ == group_ &&
                other->Owner()->GetAbove<Panel>() == panel) {
                other->SetValue(false);
            }
        }
    }
    onChange(this);
    if (!change.empty()) Handlers::CallByName(Owner(), change);
}

void Toggle::ShowState() {
    if (onObject) onObject->SetActive(value_);
    if (offObject) offObject->SetActive(!value_);
}

}  // namespace lordward
