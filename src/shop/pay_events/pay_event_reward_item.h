#pragma once

#include "engine/ui/widgets.h"

class PayEventEntity;

namespace lordward {

// The rewards of one day of a recharge event.
class PayEventRewardItem : public Component {
  public:
    Ref<Label> itemTitle;
    Ref<Grid> rewardGrid;
    Ref<SceneObject> gotItem;
    FIELDS(Component, itemTitle, rewardGrid, gotItem)

    void Init(const PayEventEntity& row, int index);
};

}  // namespace lordward
