#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "heroes/hero_item_ctrl.h"
#include "ui/controls/property_ctr.h"

class HeroFateEntity;

namespace lordward {

struct HeroInfo;

// A bond of the hero: the heroes that the player must own for it, and its bonus.
class HeroFateItem : public Component {
  public:
    Ref<Sprite> bgStatus;
    Ref<Label> fateName;
    Ref<Grid> heroGrid;
    std::vector<Ref<HeroItemCtrl>> heroes;
    std::vector<Ref<PropertyCtr>> attrs;
    Ref<SceneObject> button, activeObj;
    FIELDS(Component, bgStatus, fateName, heroGrid, heroes, attrs, button, activeObj)

    // Calls back for taps on a hero with its id, and for taps on the button with that of the fate.
    void Init(const HeroInfo& info, const HeroFateEntity& fate, SystemDelegate::IntDelegate onHero,
              SystemDelegate::IntDelegate onActive);
};

}  // namespace lordward
