#pragma once

#include <string>
#include <vector>

#include "config/value_lists.h"

namespace lordward {

class SettingValues;
class JsonValue;

// How many boxes a share of the damage earns.
struct WildBossRewardRangeConfig {
    float start = 0, end = 0;
    int boxCount = 0;

    explicit WildBossRewardRangeConfig(const JsonValue& json);
};

// World boss and wild boss.
struct BossSettings {
    int worldBossFightCoolingTime = 0;
    int worldBossRecentDamageTime = 0;
    int worldBossShowDisTime = 0;
    int worldBossLastHurt = 0;
    int worldBossBoxKeepTime = 0;
    int worldBossOpenInvincibleTime = 0;
    int wildBossFightCdTime = 0;
    int wildBossOpenBoxCdTime = 0;
    int wildBossMaxBoxCount = 0;
    int wildBossOpenBoxMaxCost = 0;
    int wildBossRewardBoxTopPlayers = 0;
    int dragonBallTransformCount = 0;  // balls for one combination
    std::vector<int> worldBossOpenRelation;
    std::vector<int> pveWorldBossRatio;
    std::vector<int> wildBossPeakPeriod;
    std::vector<int> wildBossMaxUnlockBoxCostMoney;
    std::vector<int> wildBossTop3Reward;
    std::vector<int> wildBossFightBossCdCosList;
    std::vector<std::vector<int>> worldBossOpenTime;
    CostList& worldBossAssistRefreshCost = NewList<CostList>();
    CostList& worldBossFastCoolingCost = NewList<CostList>();
    CostList& redEnvelopeMiddleCost = NewList<CostList>();
    CostList& redEnvelopeSeniorCost = NewList<CostList>();
    std::vector<WildBossRewardRangeConfig> wildBossRewardRangeList;

  protected:
    void Read(const SettingValues& values);
};

}  // namespace lordward
