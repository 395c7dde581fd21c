#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The player's stamina and the most of it that grows back, as "86/120". Any template can use it.
class PhyPowerCtrl : public PanelPart {
  public:
    OptionalRef<Label> countsLab;
    FIELDS(PanelPart, countsLab)

    void ShowData() override;
};

}  // namespace lordward
