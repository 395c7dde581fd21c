#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

// A talent of the lord's: grey until it can be learnt.
class MainHeroSkillItem : public Component {
  public:
    Ref<Sprite> skillIconSpr;
    Ref<Label> nameLab, levelLab;
    FIELDS(Component, skillIconSpr, nameLab, levelLab)

    // A tap calls back with the talent's id.
    void Init(int id, SystemDelegate::IntDelegate onTap);
};

}  // namespace lordward
