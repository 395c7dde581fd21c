/*
 * Lets a cell be dragged only while the battle window allows placing heroes, and passes the lift
 * on to the cell's icon.
 */
#include "battle/ui/deployment/hero_icon_drag.h"

#include "battle/ui/window/fight_wnd.h"

namespace lordward {

REGISTER_COMPONENT(HeroIconDrag);

bool HeroIconDrag::OnDragStart() {
    const auto& window = FightWnd::Instance();
    if (!window || !window->canUpHero) return false;
    const ScrollView* view = parentScrollView ? parentScrollView.Get() : ScrollView::Of(Owner());
    // Worked out anew at each start, as MayStart relies on it during the drag.
    isForEmbattle = view && view->CanScroll();
    return DragItem::OnDragStart();
}

bool HeroIconDrag::MayStart(Vector2 total) const { return !isForEmbattle || DragItem::MayStart(total); }

void HeroIconDrag::StartDragging() { heroIcon->OnSelected(); }

}  // namespace lordward
