/*
 * Declares the shop settings together with their keys and starting values. Each initializer that
 * uses Setting or one of the macros also registers a reader in the shared SettingGroup base, and
 * ReadSettings runs these readers when a table is there. The two maps at the end have no reader
 * and depend on ShopSettings::Read.
 */
#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/settings/setting_group.h"

namespace lordward {

// Shops, summoning, recharge, draws and lotteries.
struct ShopSettings : virtual SettingGroup {
    // The adjoining literals join into one JSON list without anything between them, so the comma
    // at the end of a piece is part of the JSON and has to stay. The entries begin with quality 0
    // and then run from 6 down to 1.
    static constexpr char builtinQualities[] =
        R"([{"quality":0,"icon":"tj_None"},{"quality":6,"icon":"tj_Sss"},{"quality":5,"icon":"tj_Ss"},)"
        R"({"quality":4,"icon":"tj_S"},{"quality":3,"icon":"tj_A"},{"quality":2,"icon":"tj_B"},)"
        R"({"quality":1,"icon":"tj_C"}])";

    SETTING(int, openRecharge);  // 0: the shop takes no money
    SETTING(int, fragmentExchangeOpenLevel);
    SETTING(int, fragmentNeedHeroStar);
    SETTING(int, turntableRefreshTime);
    // The spelling of the name is also the key, so correcting it would make the setting look for
    // another entry.
    SETTING(int, rechageShowLevel, 8);  // player level from which recharging shows
    SETTING(int, happyLotteryPartakeRewardCount);
    SETTING(int, heroShardExchangeSwitch, 1);
    SETTING(int, packShopCdTime, 15);  // seconds between two purchases
    SETTING(int, currencyToVip, 2);    // diamonds for one unit of money
    SETTING(float, happyLotteryAllCostRate);
    SETTING(std::string, priceUnitChina);
    SETTING(std::string, priceUnitNormal);
    // The built-in text serves both before the first table and, through the registered reader, for
    // a table without the key.
    SETTING(std::string, heroQualitySelect,
            builtinQualities);  // JSON: qualities and icons of the summoning preview's filter
    SETTING(std::vector<int>, storeTabSort);
    SETTING(std::vector<int>, storeNormalCoin);
    SETTING(std::vector<int>, storeTowerCoin);
    SETTING(std::vector<int>, storeSocietyCoin);
    SETTING(std::vector<int>, storePerstigeCoin);
    SETTING(std::vector<int>, storeArenaCoin);
    SETTING(std::vector<int>, storeReincarnationCoin);
    SETTING(std::vector<int>, storePeakCoin);
    SETTING(std::vector<int>, storeStarCoin);
    SETTING(std::vector<int>, storeVideoCoin);
    std::vector<int> callActivityList = Setting("act_504_cfg", &callActivityList);
    SETTING(std::vector<int>, happyLotteryGridCount);
    SETTING(std::vector<int>, pandoraBoxFastTimeInfo);
    SETTING_LIST(CostList, seniorTurntableTenCost);
    SETTING_LIST(CostList, seniorTurntableOneCost);
    SETTING_LIST(CostList, normalTurntableTenCost);
    SETTING_LIST(CostList, normalTurntableOneCost);
    SETTING_LIST(CostList, turntableRefreshCost);
    SETTING_LIST(CostList, happyLotterySingleCost);
    SETTING_LIST(CostList, pandoraBoxComposeCost);
    SETTING_LIST(CostList, pandoraSeniorCost);
    // The map starts empty and stays so until a table with its key is read.
    std::map<int, int> happyLotteryRewardCount;  // by level
    std::map<int, int> promotionGiftIcon;        // icon by gift
};

}  // namespace lordward
