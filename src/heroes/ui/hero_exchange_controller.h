#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "heroes/ui/hero_exchange_item.h"

namespace lordward {

// All heroes whose fragments are for sale: first those that the player owns and can pay for.
class HeroExchangeController : public Component {
  public:
    Ref<ScrollView> scrollView;
    Ref<Grid> grid;
    Ref<HeroExchangeItem> itemPre;
    FIELDS(Component, scrollView, grid, itemPre)

    void Refresh();

  private:
    std::vector<Ref<HeroExchangeItem>> items_;
};

}  // namespace lordward
