/*
 * Fills an attribute row.
 */
#include "ui/controls/attribute_item.h"

#include "ui/display/attribute_texts.h"

namespace lordward {

REGISTER_COMPONENT(attributeItem);

void attributeItem::SetInfo(int kind, float amount, int decimals) {
    // Kinds above 100 borrow the icon of the kind 100 below: 114 shows that of 14, but keeps its
    // own value and name.
    icon->SetSprite(GameUtil::GetAttributeImgName(kind > 100 ? kind - 100 : kind));
    value->SetText(GameUtil::GetAttributeValue(kind, amount, decimals));
    type->SetText(GameUtil::GetAttributeText(kind));
}

}  // namespace lordward
