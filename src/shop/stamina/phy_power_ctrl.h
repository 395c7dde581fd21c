#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// The player's stamina and the most of it that grows back, "86/120", wherever a template wants it.
class PhyPowerCtrl : public Component {
  public:
    OptionalRef<Label> countsLab;
    FIELDS(Component, countsLab)

    void OnStart() override;

  private:
    void ShowCount() const;
};

}  // namespace lordward
