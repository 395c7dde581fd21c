/*
 * Reads a good from the server's JSON and writes its price. A price that the platform supplies for
 * iapId comes first; without one the text is made from the number in `price`.
 */
#include "shop/recharge/shop_item_config.h"

#include <cmath>

#include "foundation/json_value.h"
#include "publishing/game_platform.h"

namespace lordward {

ShopItemConfig::ShopItemConfig(const JsonValue& json)
    : id(json.Get("id").GetInt()),
      name(json.Get("name").GetString()),
      price(json.Get("price").GetFloat()),
      money(json.Get("money").GetInt()),
      vipScore(json.Get("vipScore").GetInt()),
      type(json.Get("type").GetInt()),
      icon(json.Get("icon").GetString()),
      iapId(json.Get("iapId").GetString()),
      localIap(json.Get("localIap").GetString()),
      rewardInfo(ReadRewards(json.Get("rewardInfo"))),
      giftInfo(ReadRewards(json.Get("giftInfo"))),
      firstPayDouble(json.Get("firstPayDouble").GetInt()) {}

std::string ShopItemConfig::PriceText() const {
    const GamePlatform& platform = GamePlatform::GetInstance();
    const std::string localized = platform.GetLocalizedPrice(iapId);
    return localized.empty() ? platform.GetDefaultPrice(price) : localized;
}

std::string ShopItemConfig::FullPriceText(int percent) const {
    const GamePlatform& platform = GamePlatform::GetInstance();
    // The first check also keeps the division below from a zero. With a localized price there is
    // only a finished text and no number to reckon with.
    if (percent <= 0 || !platform.GetLocalizedPrice(iapId).empty()) return "";
    // A price of 30 at 60 percent gives 50; 6 at 70 percent gives 8.57, rounded to 9.
    return platform.GetDefaultPrice(std::round(price * 100 / static_cast<float>(percent)));
}

}  // namespace lordward
