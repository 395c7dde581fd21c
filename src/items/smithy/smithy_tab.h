#pragma once

#include "engine/core/component.h"
#include "engine/core/signal.h"

namespace lordward {

struct EquipInfo;

// A tab of the smithy on which one chosen piece is improved.
class SmithyTab : public Component {
  public:
    // Shows a piece; none when nothing is chosen.
    virtual void SetInfo(const EquipInfo* info) = 0;

    // Fired when the work has succeeded and the pieces have changed.
    Signal<> onFinish;
};

}  // namespace lordward
