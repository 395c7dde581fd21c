#pragma once

#include <vector>

#include "campaign/purgatory/purgatory_wave_item_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The caves of the purgatory, with a boss in each.
class PurgatoryMapPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "PurgatoryMapPanel";

    std::vector<Ref<PurgatoryWaveItemCtrl>> bosses;
    FIELDS(UIComponent, bosses)

  private:
    void ShowData() override;
};

}  // namespace lordward
