#include "battle/ui/deployment/hero_icon_drag.h"

#include "battle/ui/window/fight_wnd.h"
#include "engine/ui/interface.h"
#include "engine/ui/placement.h"

namespace lordward {

REGISTER_COMPONENT(HeroIconDrag);

void HeroIconDrag::OnPress(bool down) {
    DragItem::OnPress(down);
    isScrolling_ = false;
}

bool HeroIconDrag::OnDragStart() {
    const auto& window = FightWnd::Instance();
    if (!window || !window->canUpHero) return false;
    const ScrollView* view = parentScrollView ? parentScrollView.Get() : ScrollView::Of(Owner());
    isForEmbattle = isScrolling_ = view && view->CanScroll();
    return DragItem::OnDragStart();
}

bool HeroIconDrag::MayStart(Vector2 total) const { return !isForEmbattle || DragItem::MayStart(total); }

void HeroIconDrag::StartDragging() {
    isScrolling_ = false;
    heroIcon->OnSelected();
}

void HeroIconDrag::OnFrame() {
    DragItem::OnFrame();
    if (!isScrolling_ || !FightWnd::Instance() || !FightWnd::Instance()->canUpHero) return;
    const Vector2 top = PlaceOf(*Owner()) * Interface::Bounds(Owner()).max;
    if (Touch::Position().y > top.y) StartDragging();
}

}  // namespace lordward
