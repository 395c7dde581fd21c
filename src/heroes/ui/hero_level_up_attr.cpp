#include "heroes/ui/hero_level_up_attr.h"

#include "ui/display/attribute_texts.h"

namespace lordward {

REGISTER_COMPONENT(HeroLevelUpAttr);

void HeroLevelUpAttr::SetInfo(int type, float now, float next, int decimals) {
    attrType->SetText(GameUtil::GetAttributeText(type));
    attrValue->SetText(GameUtil::GetAttributeValue(type, now, decimals));
    nextAttrValue->SetText(GameUtil::GetAttributeValue(type, next, decimals));
    if (addValue)
        addValue->SetText(next > now ? "+" + GameUtil::GetAttributeValue(type, next - now, decimals) : "");
}

}  // namespace lordward
