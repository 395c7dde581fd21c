/*
 * Fills a price row. With an icon, ResourceCtrl is bound to the label and keeps its colour in step
 * with what the player has; without one, only the text is written.
 */
#include "ui/controls/price_unit.h"

#include "foundation/text_format.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/display/item_texts.h"
#include "ui/hooks.h"

namespace lordward {

REGISTER_COMPONENT(PriceUnit);

void PriceUnit::Init(const std::string& title, int itemType, std::int64_t itemNum, bool isShowBg) {
    if (priceTitle) priceTitle->SetText(title);
    SetPriceShow(itemType, itemNum, isShowBg);
}

void PriceUnit::SetPriceShow(int itemType, std::int64_t itemNum, bool isShowBg) {
    if (priceIcon) ResourceCtrl::BindResourceController(*priceNum, *priceIcon, itemType, itemNum);
    // The text must be set after the binding, which writes its own short form of the price into
    // the same label.
    const std::string price = GameUtil::GetPrice(itemNum);
    priceNum->SetText(isShowBg ? FormatText("{0}/{1}", uiHooks.itemCount(itemType), price) : price);
}

void PriceUnit::SetPriceShow(int itemType, const std::string& text) {
    if (priceIcon) priceIcon->SetSprite(GameUtil::GetItemIconOfId(itemType));
    priceNum->SetText(text);
}

}  // namespace lordward
