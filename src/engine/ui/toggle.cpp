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

bool Toggle::IsOf(const Panel* panel, int group) const {
    return group_ == group && Owner()->GetAbove<Panel>() == panel;
}

Toggle* Toggle::Active(const Panel* panel, int group) {
    for (Toggle* toggle : Shown()) {
        if (toggle->value_ && toggle->IsOf(panel, group)) return toggle;
    }
    return nullptr;
}

void Toggle::OnCreate() { ShowState(); }
void Toggle::OnShow() { Shown().push_back(this); }
void Toggle::OnHide() { std::erase(Shown(), this); }

void Toggle::OnClick() {
    if (value_ && group_ != 0 && !canBeNone) return;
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
        for (Toggle* other : std::vector(Shown())) {
            if (other != this && other->IsActive() && other->IsOf(panel, group_)) other->SetValue(false);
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
