#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// An attribute as it is, as it will be, and by how much it grows.
class HeroLevelUpAttr : public Component {
  public:
    Ref<Label> attrType, attrValue, nextAttrValue;
    OptionalRef<Label> addValue;
    FIELDS(Component, attrType, attrValue, nextAttrValue, addValue)

    void SetInfo(int type, float now, float next, int decimals = 0);
};

}  // namespace lordward
