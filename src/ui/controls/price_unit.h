#pragma once

#include <string>

#include "engine/ui/widgets.h"

namespace lordward {

// A price: the icon of an item and how many of them are needed.
class PriceUnit : public Component {
  public:
    OptionalRef<Label> priceTitle;
    Ref<Label> priceNum;
    OptionalRef<Sprite> priceIcon;
    FIELDS(Component, priceTitle, priceNum, priceIcon)

    void Init(const std::string& title, int itemType, std::int64_t itemNum, bool isShowBg = false);
    // The number is red while the player has less. With isShowBg, the number that the player has stands
    // before it: "3/10".
    void SetPriceShow(int itemType, std::int64_t itemNum, bool isShowBg = false);
    void SetPriceShow(int itemType, const std::string& text);
    void SetColor(const Color& color) { priceNum->SetColor(color); }
};

}  // namespace lordward
