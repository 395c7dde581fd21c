#pragma once

#include <vector>

#include "campaign/mode_panel.h"
#include "campaign/purgatory/purgatory_wave_item_ctrl.h"

namespace lordward {

// The caves of the purgatory, with a boss in each.
class PurgatoryMapPanel : public ModePanel {
  public:
    static constexpr const char* PATH = "PurgatoryMapPanel";

    std::vector<Ref<PurgatoryWaveItemCtrl>> bosses;
    FIELDS(ModePanel, bosses)

    void OnStart() override { Refresh(); }

  private:
    void Refresh() override;
};

}  // namespace lordward
