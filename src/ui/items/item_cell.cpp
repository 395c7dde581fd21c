/*
 * Fills the cell of an item from its type, amount and scale. Create makes the object and calls
 * Init, which stores the three values that the later calls build on; SetNameLab and ShowEnough
 * therefore come after it.
 */
#include "ui/items/item_cell.h"

#include <algorithm>

#include "foundation/text_format.h"
#include "ui/controls/quality_ground.h"
#include "ui/controls/red_point.h"
#include "ui/display/item_texts.h"
#include "ui/display/short_number.h"
#include "ui/hooks.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(ItemCell);

ItemCell& ItemCell::Create(SceneObject* parent, int type, std::int64_t num, float scale) {
    Ref<SceneObject> object = ResourceManager::Instance().Create(PATH, parent);
    Ref<ItemCell> cell = object->Get<ItemCell>();
    // Init is virtual, so a derived cell in the template fills itself its own way.
    cell->Init(type, num, scale);
    return *cell;
}

void ItemCell::Init(int type, std::int64_t num, float scale) {
    itemType_ = type;
    itemNum_ = num;
    iconSp->SetSprite(GameUtil::GetItemIconOfId(type));
    itemQuality->SetColor(QualityGround::ColorOf(GameUtil::GetItemQuality(type)));
    // A cell may be filled again for another item, so the old name goes; SetNameLab brings the new
    // one.
    if (nameLab) nameLab->SetText("");
    Owner()->SetLocalScale(Vector3(scale));
    scale_ = scale;
    // Needs scale_ from the line above. An amount of 1 or less shows no number.
    SetNumLab(num > 1 ? GameUtil::GetShortNumber(num) : "");
}

// Small cells keep their numbers legible, as far as there is room.
void ItemCell::SetNumLab(const std::string& text) {
    numLab->SetText(text);
    // At scale 0.5 the number would grow by 2, but a text 60 wide in a label 90 wide allows only
    // 1.5. It never shrinks below 1, and the inner 1.0f keeps an empty text from dividing by zero.
    const float fitting = numLab->Size().x / std::max(numLab->TextSize().x, 1.0f);
    numLab->Owner()->SetLocalScale(Vector3(std::max(std::min(1 / scale_, fitting), 1.0f)));
}

void ItemCell::SetNameLab() {
    if (nameLab) nameLab->SetText(GameUtil::GetItemNameHasColor(itemType_));
}

bool ItemCell::ShowEnough() {
    const std::int64_t owned = uiHooks.itemCount(itemType_);
    // A need of 0 never counts as enough.
    const bool isEnough = itemNum_ > 0 && owned >= itemNum_;
    const std::string count = GameUtil::GetShortNumber(owned);
    SetNumLab(FormatText(isEnough ? "{0}/{1}" : "[ff6a5e]{0}[-]/{1}", count, itemNum_));
    SetRed(isEnough);
    return isEnough;
}

void ItemCell::SetSelectState(bool isSelected) {
    if (selectEff) selectEff->SetActive(isSelected);
}

void ItemCell::SetRecommendState(bool isRecommended) {
    if (recommend) recommend->SetActive(isRecommended);
}

void ItemCell::SetMaskStatus(bool isTaken) {
    if (maskObj) maskObj->SetActive(isTaken);
}

void ItemCell::SetRed(bool shown) { GameUtil::SetRedPoint(Owner(), shown); }

}  // namespace lordward
