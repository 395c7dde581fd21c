#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A row of an attribute list: icon, value and name.
class attributeItem : public Component {
  public:
    Ref<Sprite> icon;
    Ref<Label> value, type;
    FIELDS(Component, icon, value, type)

    // The kind (see BaseEntity::AttributeType) and the decimals to show.
    void SetInfo(int kind, float amount, int decimals);
};

}  // namespace lordward
