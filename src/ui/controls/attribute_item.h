#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A row of an attribute list: icon, value and name.
class attributeItem : public Component {
  public:
    Ref<Sprite> icon;
    Ref<Label> value, type;
    FIELDS(Component, icon, value, type)

    // Shows an attribute by its kind (see BaseEntity::AttributeType), with this many decimals.
    void SetInfo(int kind, float amount, int decimals);
};

}  // namespace lordward
