#pragma once

#include "battle/ui/deployment/fight_hero_icon.h"
#include "engine/ui/drag_item.h"

namespace lordward {

// Lifts a hero out of the deployment bar. If the bar can scroll, only a pull upwards lifts the hero.
class HeroIconDrag : public DragItem {
  public:
    OptionalRef<ScrollView> parentScrollView;
    Ref<FightHeroIcon> heroIcon;
    FIELDS(DragItem, parentScrollView, heroIcon)

    bool OnDragStart() override;
    void StartDragging() override;

  protected:
    bool MayStart(Vector2 total) const override;
};

}  // namespace lordward
