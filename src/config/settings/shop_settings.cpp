/*
 * Fills the members of ShopSettings from the values table by key. Plain numbers, texts and lists
 * are fetched in one call each, while the two maps are built from lists of JSON objects. Members
 * that pass themselves as the default keep their present value when the key is missing; the others
 * fall back to the default given here, or to 0 or an empty result.
 */
#include "config/settings/shop_settings.h"

#include "base_entity.pb.h"
#include "config/settings/setting_values.h"
#include "engine/core/boxed.h"
#include "foundation/qz_object.h"

namespace lordward {

void ShopSettings::Read(const SettingValues& values) {
    // A missing key gives 0, so money is taken only when the table says so.
    openRecharge = values.GetGameIntByKey("openRecharge");
    fragmentExchangeOpenLevel = values.GetGameIntByKey("fragmentExchangeOpenLevel");
    fragmentNeedHeroStar = values.GetGameIntByKey("fragmentNeedHeroStar");
    turntableRefreshTime = values.GetGameIntByKey("turntableRefreshTime");
    rechageShowLevel = values.GetGameIntByKey("rechageShowLevel", 8);
    happyLotteryPartakeRewardCount = values.GetGameIntByKey("happyLotteryPartakeRewardCount");
    // The present value is the default here, so a table without the key changes nothing, even
    // after an earlier table has set another value.
    heroShardExchangeSwitch = values.GetGameIntByKey("heroShardExchangeSwitch", heroShardExchangeSwitch);
    packShopCdTime = values.GetGameIntByKey("packShopCdTime", packShopCdTime);
    currencyToVip = values.GetGameIntByKey("currencyToVip", 2);
    happyLotteryAllCostRate = values.GetGameFloatByKey("happyLotteryAllCostRate");
    priceUnitChina = values.GetGameStringByKey("priceUnitChina");
    priceUnitNormal = values.GetGameStringByKey("priceUnitNormal");
    heroQualitySelect = values.GetGameStringByKey("heroQualitySelect", heroQualitySelect);
    storeTabSort = values.GetGameIntArrayByKey("storeTabSort");
    storeNormalCoin = values.GetGameIntArrayByKey("storeNormalCoin");
    storeTowerCoin = values.GetGameIntArrayByKey("storeTowerCoin");
    storeSocietyCoin = values.GetGameIntArrayByKey("storeSocietyCoin");
    storePerstigeCoin = values.GetGameIntArrayByKey("storePerstigeCoin");
    storeArenaCoin = values.GetGameIntArrayByKey("storeArenaCoin");
    storeReincarnationCoin = values.GetGameIntArrayByKey("storeReincarnationCoin");
    storePeakCoin = values.GetGameIntArrayByKey("storePeakCoin");
    storeStarCoin = values.GetGameIntArrayByKey("storeStarCoin");
    storeVideoCoin = values.GetGameIntArrayByKey("storeVideoCoin");
    // The key differs from the member's name and has to match the one in the declaration.
    callActivityList = values.GetGameIntArrayByKey("act_504_cfg");
    happyLotteryGridCount = values.GetGameIntArrayByKey("happyLotteryGridCount");
    pandoraBoxFastTimeInfo = values.GetGameIntArrayByKey("pandoraBoxFastTimeInfo");
    seniorTurntableTenCost = values.GetGameCostList("seniorTurntableTenCost");
    seniorTurntableOneCost = values.GetGameCostList("seniorTurntableOneCost");
    normalTurntableTenCost = values.GetGameCostList("normalTurntableTenCost");
    normalTurntableOneCost = values.GetGameCostList("normalTurntableOneCost");
    turntableRefreshCost = values.GetGameCostList("turntableRefreshCost");
    happyLotterySingleCost = values.GetGameCostList("happyLotterySingleCost");
    pandoraBoxComposeCost = values.GetGameCostList("pandoraBoxComposeCost");
    pandoraSeniorCost = values.GetGameCostList("pandoraSeniorCost");
    // A missing key keeps the earlier map. A key whose text isn't a usable list still empties it,
    // because the clearing comes before the parsing.
    if (values.Has("happyLotteryRewardCount")) {
        happyLotteryRewardCount.clear();
        for (const JsonValue& reward : values.GetListDicByKey("happyLotteryRewardCount")) {
            // Level and count are taken as texts and then converted. try_emplace keeps the first
            // entry of a level: with counts 5 and 7 for the same level, 5 stays.
            happyLotteryRewardCount.try_emplace(QZObject::GetInt(reward.Get("level").GetString()),
                                                QZObject::GetInt(reward.Get("num").GetString()));
        }
    }
    if (values.Has("promotionGiftIcon")) {
        promotionGiftIcon.clear();
        for (const JsonValue& gift : values.GetListDicByKey("promotionGiftIcon")) {
            // Here a later entry replaces an earlier one with the same key, the opposite of the
            // map above.
            promotionGiftIcon[gift.Get("key").GetInt()] = gift.Get("icon").GetInt();
        }
    }
}

}  // namespace lordward
