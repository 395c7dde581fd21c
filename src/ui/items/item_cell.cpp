#include "ui/items/item_cell.h"

#include "ui/display/item_texts.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(ItemCell);

ItemCell& ItemCell::Create(SceneObject* parent, int type, std::int64_t num, float scale) {
    Ref<SceneObject> object = ResourceManager::Instance().Create(GUI_PATH, parent);
    Ref<ItemCell> cell = object->Get<ItemCell>();
    cell->Init(type, num, scale);
    return *cell;
}

void ItemCell::Init(int type, std::int64_t num, float scale) {
    itemType_ = type;
    itemNum_ = num;
    iconSp->SetSprite(GameUtil::GetItemIconOfId(type));
    itemQuality->SetColor(ParseColor(GameUtil::GetQualityColorStr(GameUtil::GetItemQuality(type))).value());
    numLab->SetText(num > 1 ? GameUtil::GetCustomUnit(num) : "");
    if (nameLab) nameLab->SetText("");
    Owner()->SetLocalScale({scale, scale, scale});
}

void ItemCell::SetNameLab() {
    if (nameLab) nameLab->SetText(GameUtil::GetItemNameHasColor(itemType_));
}

}  // namespace lordward
