/*
 * Reads a gift from the server's JSON, one key for each field, and turns the discount text into a
 * number.
 */
#include "shop/privilege/privilege_gift_info.h"

#include <charconv>

#include "foundation/player_text.h"

namespace lordward {

// For a gift from the full list, PrivilegeGiftMgr afterwards replaces tabId and adjusts beginTime.
PrivilegeGiftInfo::PrivilegeGiftInfo(const JsonValue& json)
    : giftId(json.Get("id").GetString()),
      resetType(json.Get("resetType").GetInt()),
      timeRule(json.Get("timeRule").GetInt()),
      buyWay(json.Get("buyWay").GetInt()),
      money(json.Get("money").GetInt()),
      giftQuality(json.Get("giftQuality").GetInt()),
      beginTime(json.Get("beginTime").GetLong()),
      endTime(json.Get("endTime").GetLong()),
      minLevel(json.Get("minLevel").GetInt()),
      heroId(json.Get("heroId").GetInt()),
      giftName(PlayerText(json.Get("giftName"))),
      tabId(json.Get("tabId").GetInt()),
      price(json.Get("price").GetString()),
      originPrice(json.Get("originPrice").GetString()),
      discount(json.Get("discount").GetString()),
      icon(json.Get("icon").GetString()),
      desc(PlayerText(json.Get("desc"))),
      buyCount(json.Get("buyCount").GetInt()),
      boughtCount(json.Get("boughtCount").GetInt()),
      eventId(json.Get("eventId").GetString()),
      rewardInfo(ReadRewards(json.Get("rewardInfo"))) {}

// std::from_chars stops at the first character that doesn't belong to the number, and leaves
// `percent` alone if the text doesn't start with one. So "80" and "80%" both give 80, while "none"
// gives 100, which callers treat as no reduction.
int PrivilegeGiftInfo::Percent() const {
    int percent = 100;
    std::from_chars(discount.data(), discount.data() + discount.size(), percent);
    return percent;
}

}  // namespace lordward
