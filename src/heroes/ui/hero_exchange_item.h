#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/controls/price_unit.h"
#include "ui/items/item_cell.h"

class HeroEntity;

namespace lordward {

// A hero whose fragments can be bought, if the player owns the hero and hasn't reached the limit.
class HeroExchangeItem : public Component {
  public:
    Ref<ItemCell> item;
    Ref<Label> itemName, limitLab;
    Ref<PriceUnit> price;
    Ref<SceneObject> button;
    FIELDS(Component, item, itemName, limitLab, price, button)

    void SetInfo(const HeroEntity& hero, SystemDelegate::VoidDelegate onBought);

  private:
    int LeftCount() const;
    void OnButton();
    void Exchange(int fragment, int count);

    RowRef<HeroEntity> hero_;
    SystemDelegate::VoidDelegate onBought_;
};

}  // namespace lordward
