#include "home/menu_group.h"

#include <algorithm>

#include "ui/controls/red_point.h"
#include "ui/panels/ui_component.h"

namespace lordward {

REGISTER_COMPONENT(MenuGroup);

void MenuGroup::OnCreate() {
    constexpr float pause = 0.4f;  // a double tap would fold it away again
    BindClick(Owner(), Bind<&MenuGroup::Toggle>(this), pause);
    const SceneObject* list = fade->Owner();
    floor_ = list->LocalPosition().y + list->Get<Widget>()->Area().min.y;
    list->GetBelow<Grid>(true)->onReposition.Add(Bind<&MenuGroup::FitList>(this));
}

// A list in lines is as large as its buttons, and lies beside the group's button, where there is room.
void MenuGroup::FitList() {
    constexpr float rim = 12;
    SceneObject* list = fade->Owner();
    auto* ground = list->Get<Widget>();
    const auto* grid = list->GetBelow<Grid>(true);
    if (grid->maxPerLine == 0) return;
    const int count = std::max(static_cast<int>(grid->ChildList().size()), 1);
    const int lines = (count + grid->maxPerLine - 1) / grid->maxPerLine;
    const float width = float(std::min(count, grid->maxPerLine)) * grid->cellWidth + 2 * rim;
    const float height = float(lines) * grid->cellHeight + 2 * rim;
    const float beside = list->Parent()->ToLocal(Owner()->Position()).y;
    const float x = list->LocalPosition().x;  // counted from the side of the screen that the list keeps to
    const float growth = (width - ground->Width()) / 2;
    list->SetLocalPosition({x + (x > 0 ? growth : -growth), std::max(beside, floor_ + height / 2), 0});
    ground->SetSize({width, height});
}

// Folds the other groups away, because their lists would overlap this one.
void MenuGroup::Toggle() {
    const bool expands = !isExpanded_;
    for (MenuGroup* group : Owner()->GetAbove<Panel>()->Owner()->GetAllBelow<MenuGroup>(true)) {
        if (group->isExpanded_) group->SetExpanded(false);
    }
    if (expands) SetExpanded(true);
}

void MenuGroup::SetExpanded(bool expanded) {
    isExpanded_ = expanded;
    // Comments and broadcasts would cover the group's buttons.
    Owner()->GetAbove<UIComponent>()->isShowDM = expanded;
    // The buttons of a folded group take no touch.
    SceneObject* list = fade->Owner();
    if (expanded) {
        list->SetActive(true);
        FitList();
    }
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

// The dot is gold while the group's buttons only have news.
void MenuGroup::RefreshRed() {
    auto dots = fade->Owner()->GetAllBelow<RedPoint>(true);
    std::erase_if(dots, [](const RedPoint* dot) { return !dot->Owner()->IsActiveSelf(); });
    const bool isNews = std::ranges::all_of(
        dots, [](const RedPoint* dot) { return dot->redPoints.at(RedPoint::news)->IsActiveSelf(); });
    GameUtil::SetRedPoint(Owner(), !dots.empty(), false, isNews ? RedPoint::news : RedPoint::size_21);
}

}  // namespace lordward
