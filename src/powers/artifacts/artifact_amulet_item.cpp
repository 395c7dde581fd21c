/*
 * Shows an amulet with its count, name and effect, and reports its id when clicked.
 */
#include "powers/artifacts/artifact_amulet_item.h"

#include "items/knapsack_manager.h"
#include "ui/display/item_texts.h"

namespace lordward {

REGISTER_COMPONENT(ArtifactAmuletItem);

void ArtifactAmuletItem::OnCreate() {
    // The inner cell takes no touches, so that clicks go to the whole component.
    SetTouchable(item, false);
    // Id and callback are read at the click, so Init may set them later.
    BindClick(this, Bind(this, [this] { callBack_(amuletId_); }));
}

void ArtifactAmuletItem::Init(int amuletId, SystemDelegate::IntDelegate callBack) {
    amuletId_ = amuletId;
    callBack_ = std::move(callBack);
    item->Init(amuletId, static_cast<int>(KnapsackManager::Instance().GetItemNum(amuletId)), 0.75f);
    itemName->SetText(GameUtil::GetItemNameHasColor(amuletId));
    itemDesc->SetText(GameUtil::GetItemDesById(amuletId));
    SetItemSelect(false);
}

}  // namespace lordward
