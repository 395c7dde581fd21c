#pragma once

#include <optional>
#include <vector>

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/items/reward.h"

class GetPathEntity;

namespace lordward {

// A way to an item. A tap leads there; a tap on a locked way tells why it is locked.
class GetPathItem : public Component {
  public:
    Ref<Label> gotoDesc, disCount;
    Ref<SceneObject> openMark, lockMark;
    FIELDS(Component, gotoDesc, disCount, openMark, lockMark)

    // The items that sweeps are to count when the player starts them from here.
    using Wanted = std::optional<std::vector<Reward>>;
    void SetConfig(const GetPathEntity& path, SystemDelegate::VoidDelegate onGone, Wanted wanted = {});

  private:
    void onClick();

    RowRef<GetPathEntity> config_;
    SystemDelegate::VoidDelegate onGone_;
    Wanted wanted_;
};

}  // namespace lordward
