#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "heroes/ui/hero_exchange_item.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// All heroes whose fragments are for sale: first those that the player owns and can pay for.
class HeroExchangeController : public PanelPart {
  public:
    Ref<ScrollView> scrollView;
    Ref<Grid> grid;
    Ref<HeroExchangeItem> itemPre;
    FIELDS(PanelPart, scrollView, grid, itemPre)

    void ShowData() override;

  private:
    std::vector<Ref<HeroExchangeItem>> items_;
};

}  // namespace lordward
