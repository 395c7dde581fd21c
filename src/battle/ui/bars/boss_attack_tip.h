#pragma once

#include "engine/core/component.h"

namespace lordward {

// Announces for a moment that a boss has entered the field.
class BossAttackTip : public Component {
  public:
    static void Create();

    void OnStart() override;

  private:
    void Close();
};

}  // namespace lordward
