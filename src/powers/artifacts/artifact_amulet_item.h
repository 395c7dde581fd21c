#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/items/item_cell.h"

namespace lordward {

// An amulet that can be chosen: how many the player has, and its effect.
class ArtifactAmuletItem : public Component {
  public:
    Ref<ItemCell> item;
    Ref<Label> itemName, itemDesc;
    Ref<SceneObject> selectItem;
    FIELDS(Component, item, itemName, itemDesc, selectItem)

    void Init(int amuletId, SystemDelegate::IntDelegate callBack);
    void SetItemSelect(bool isSel) { selectItem->SetActive(isSel); }

    void OnCreate() override;

  private:
    int amuletId_ = 0;
    SystemDelegate::IntDelegate callBack_;
};

}  // namespace lordward
