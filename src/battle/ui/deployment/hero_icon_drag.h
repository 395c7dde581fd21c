#pragma once

#include "battle/ui/deployment/fight_hero_icon.h"
#include "engine/ui/drag_item.h"

namespace lordward {

// Lifts a hero out of the deployment bar. Where the bar can scroll, only a pull upwards does; one that begins
// sideways scrolls until the finger leaves the bar.
class HeroIconDrag : public DragItem {
  public:
    OptionalRef<ScrollView> parentScrollView;
    Ref<FightHeroIcon> heroIcon;
    FIELDS(DragItem, parentScrollView, heroIcon)

    void OnPress(bool down) override;
    bool OnDragStart() override;
    void StartDragging() override;
    void OnFrame() override;

  protected:
    bool MayStart(Vector2 total) const override;

  private:
    bool isScrolling_ = false;
};

}  // namespace lordward
