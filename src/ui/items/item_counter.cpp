/*
 * Shows an item's icon and the player's amount. SetInfo chooses the item; ShowData reads the
 * amount anew at each call, so it can be repeated alone.
 */
#include "ui/items/item_counter.h"

#include "ui/display/item_texts.h"
#include "ui/hooks.h"

namespace lordward {

REGISTER_COMPONENT(ItemCounter);

void ItemCounter::SetInfo(int itemType, float iconScale) {
    itemType_ = itemType;
    mIcon->SetSprite(GameUtil::GetItemIconOfId(itemType));
    if (iconScale > 0) mIcon->Owner()->SetLocalScale({iconScale, iconScale, iconScale});
    ShowData();
}

void ItemCounter::ShowData() { mItemNum->SetText(GameUtil::GetCustomUnit(uiHooks.itemCount(itemType_))); }

}  // namespace lordward
