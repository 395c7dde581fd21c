/*
 * Holds the settings of world boss and wild boss together with the small struct for one reward
 * range. The fields get their starting values from the SETTING initialisers, in the order of
 * declaration, and Read later overwrites them. SettingGroup is a virtual base, so a class that
 * joins several groups contains it just once.
 */
#pragma once

#include <string>
#include <vector>

#include "config/settings/setting_group.h"

namespace lordward {

// How many boxes a share of the damage earns.
struct WildBossRewardRangeConfig {
    // The bounds are fractions or whole numbers alike, hence float, while the number of boxes is
    // whole.
    float start = 0, end = 0;
    int boxCount = 0;
};

// World boss and wild boss.
struct BossSettings : virtual SettingGroup {
    SETTING(int, worldBossFightCoolingTime);
    SETTING(int, worldBossRecentDamageTime);
    SETTING(int, worldBossShowDisTime);
    SETTING(int, worldBossLastHurt);
    SETTING(int, worldBossBoxKeepTime);
    SETTING(int, worldBossOpenInvincibleTime);
    SETTING(int, wildBossFightCdTime);
    SETTING(int, wildBossOpenBoxCdTime);
    SETTING(int, wildBossMaxBoxCount);
    SETTING(int, wildBossOpenBoxMaxCost);
    SETTING(int, wildBossRewardBoxTopPlayers);
    SETTING(int, dragonBallTransformCount, 3);  // balls for one combination
    SETTING(std::vector<int>, worldBossOpenRelation);
    SETTING(std::vector<int>, pveWorldBossRatio);
    SETTING(std::vector<int>, wildBossPeakPeriod);
    SETTING(std::vector<int>, wildBossMaxUnlockBoxCostMoney);
    SETTING(std::vector<int>, wildBossTop3Reward);
    SETTING(std::vector<int>, wildBossFightBossCdCosList);
    SETTING(std::vector<std::vector<int>>, worldBossOpenTime);
    SETTING_LIST(CostList, worldBossAssistRefreshCost);
    SETTING_LIST(CostList, worldBossFastCoolingCost);
    SETTING_LIST(CostList, redEnvelopeMiddleCost);
    SETTING_LIST(CostList, redEnvelopeSeniorCost);
    // Declared without SETTING, so it starts empty and is filled by Read alone.
    std::vector<WildBossRewardRangeConfig> wildBossRewardRangeList;
};

}  // namespace lordward
