#pragma once

#include "engine/core/component.h"
#include "engine/core/signal.h"

namespace lordward {

struct EquipInfo;

// What can be done in the smithy with one chosen piece.
class SmithyTab : public Component {
  public:
    // None when nothing is chosen.
    virtual void SetInfo(const EquipInfo* info) = 0;

    // It has succeeded, and the pieces have changed.
    Signal<> onFinish;
};

}  // namespace lordward
