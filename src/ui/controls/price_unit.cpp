#include "ui/controls/price_unit.h"

#include "foundation/text_format.h"
#include "ui/display/item_texts.h"
#include "ui/hooks.h"

namespace lordward {

REGISTER_COMPONENT(PriceUnit);

void PriceUnit::Init(const std::string& title, int itemType, int itemNum, bool isShowBg) {
    if (priceTitle) priceTitle->SetText(title);
    SetPriceShow(itemType, itemNum, isShowBg);
}

void PriceUnit::SetPriceShow(int itemType, int itemNum, bool isShowBg) {
    SetPriceShow(itemType, isShowBg ? FormatText("{0}/{1}", uiHooks.itemCount(itemType), itemNum)
                                    : std::to_string(itemNum));
}

void PriceUnit::SetPriceShow(int itemType, const std::string& text) {
    if (priceIcon) priceIcon->SetSprite(GameUtil::GetItemIconOfId(itemType));
    priceNum->SetText(text);
}

}  // namespace lordward
