#include "home/menu_group.h"

#include <algorithm>

#include "ui/controls/red_point.h"

namespace lordward {

REGISTER_COMPONENT(MenuGroup);

void MenuGroup::OnCreate() { BindClick(Owner(), Bind<&MenuGroup::Toggle>(this)); }

void MenuGroup::SetExpanded(bool expanded) {
    isExpanded_ = expanded;
    // Folded away, its buttons take no touch.
    SceneObject* list = fade->Owner();
    if (expanded) list->SetActive(true);
    fade->onFinished.Set(Bind(this, [this, list] { list->SetActive(isExpanded_); }));
    fade->Play(!expanded);
    grow->Play(expanded);
    label->SetColor(Rgb(expanded ? 0x55d5ff : 0xf4f1e6));
    selection->SetAlpha(expanded ? 1 : 0);
    arrow->SetFlip(false, !expanded);
}

void MenuGroup::ShowIfOpen() {
    const auto buttons = fade->Owner()->GetAllBelow<Button>(true);
    Owner()->SetActive(std::ranges::any_of(buttons, [](const Button* button) {
        const SceneObject* lock = button->Owner()->Child("lock");
        return button->Owner()->IsActiveSelf() && !(lock && lock->IsActiveSelf());
    }));
}

void MenuGroup::RefreshRed() {
    const auto dots = fade->Owner()->GetAllBelow<RedPoint>(true);
    GameUtil::SetRedPoint(
        Owner(), std::ranges::any_of(dots, [](const RedPoint* dot) { return dot->Owner()->IsActiveSelf(); }));
}

}  // namespace lordward
