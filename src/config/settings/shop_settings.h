#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/value_lists.h"

namespace lordward {

class SettingValues;

// Shops, summoning, recharge, draws and lotteries.
struct ShopSettings {
    static constexpr char builtinQualities[] =
        R"([{"quality":0,"icon":"tj_None"},{"quality":6,"icon":"tj_Sss"},{"quality":5,"icon":"tj_Ss"},)"
        R"({"quality":4,"icon":"tj_S"},{"quality":3,"icon":"tj_A"},{"quality":2,"icon":"tj_B"},)"
        R"({"quality":1,"icon":"tj_C"}])";

    int openRecharge = 0;  // 0: the shop takes no money
    int fragmentExchangeOpenLevel = 0;
    int fragmentNeedHeroStar = 0;
    int turntableRefreshTime = 0;
    int rechageShowLevel = 0;  // player level from which recharging shows
    int happyLotteryPartakeRewardCount = 0;
    int heroShardExchangeSwitch = 1;
    int packShopCdTime = 15;  // seconds between two purchases
    int currencyToVip = 0;    // diamonds for one unit of money
    float happyLotteryAllCostRate = 0;
    std::string priceUnitChina;
    std::string priceUnitNormal;
    std::string heroQualitySelect =
        builtinQualities;  // JSON: qualities and icons of the summoning preview's filter
    std::vector<int> storeTabSort;
    std::vector<int> storeNormalCoin;
    std::vector<int> storeTowerCoin;
    std::vector<int> storeSocietyCoin;
    std::vector<int> storePerstigeCoin;
    std::vector<int> storeArenaCoin;
    std::vector<int> storeReincarnationCoin;
    std::vector<int> storePeakCoin;
    std::vector<int> storeStarCoin;
    std::vector<int> storeVideoCoin;
    std::vector<int> callActivityList;
    std::vector<int> happyLotteryGridCount;
    std::vector<int> pandoraBoxFastTimeInfo;
    CostList& seniorTurntableTenCost = NewList<CostList>();
    CostList& seniorTurntableOneCost = NewList<CostList>();
    CostList& normalTurntableTenCost = NewList<CostList>();
    CostList& normalTurntableOneCost = NewList<CostList>();
    CostList& turntableRefreshCost = NewList<CostList>();
    CostList& happyLotterySingleCost = NewList<CostList>();
    CostList& pandoraBoxComposeCost = NewList<CostList>();
    CostList& pandoraSeniorCost = NewList<CostList>();
    std::map<int, int> happyLotteryRewardCount;  // by level
    std::map<int, int> promotionGiftIcon;        // icon by gift

  protected:
    void Read(const SettingValues& values);
};

}  // namespace lordward
