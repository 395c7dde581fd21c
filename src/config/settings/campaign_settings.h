#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/value_lists.h"
#include "engine/core/math.h"
#include "foundation/json_value.h"

namespace lordward {

class SettingValues;

// Campaign and challenge modes.
struct CampaignSettings {
    int endlessOnHookEarningsFingerTime = 0;
    int endlessCloisterSweepLevelLimit = 0;
    int eliteChapterFightCount = 0;  // fights of each chapter
    int purgatoryMonsterCdTime = 0;  // minutes
    int magicTowerDefaultResetCount = 0;
    int limitCloisterWave = 0;
    int endlessActionTime = 0;
    int endlessCloisterMonsterCountLimit = 0;
    int endlessCloisterMaxHookTime = 0;
    int endlessCloisterShowHookTime = 0;
    int endlessCloisterMinHookTime = 0;
    int storySweepMaxCount = 0;
    int endlessTowerId = 0;
    int trialLandMeanRatio = 0;
    int endlessBuffCardDropRatio = 0;
    int cloisterFirstPassRewardLevel = 0;
    int cloisterOneKeyGetRewardCount = 0;
    int endlessHpRatio = 0;
    int magicTowerResetLayerLimit = 0;
    int autoRecoverSpeedInfo_10043 = 0;
    int heroTrialRedDot = 0;
    int heroTrialAutoFightOpen = 0;
    int randomCheckpointUpperLimitEnergy = 0;
    int randomCheckpointBuyCount = 0;
    bool isChaosStoryBtnOpen = false;
    int chaosStoryOpenCondition = 0;  // story wave: chapter * 100 + wave
    int chaoticBuyCountLimit = 0;
    int chaoticEnergyMaxNum = 0;
    int chaosStorySwitch = 1;
    int starChapterInterval = 2;
    int starConditionRefreshMaxCount = 10;
    int timeTempleMaxBattleCount = 30;  // waves
    int timeCultivationDailyRefreshCount = 5;
    int timeCultivationMaxCount = 3;
    std::vector<int> eliteChapterResetCost;
    std::vector<int> endlessCloisterShowHookMonster;
    std::vector<int> passLevelForDifficulty;
    std::vector<int> passLevelForHell;
    std::vector<int> passLevelForNightmare;
    std::vector<int> endlessCloisterCdArea;
    std::vector<int> trialHeroActiveCost;  // see GetHeroTrialActivationCost
    std::vector<int> trialHeroActiveParams;
    std::vector<int> starConditionRefreshCost;
    std::vector<int> timeCultivationRefreshCostMoney;
    std::vector<std::vector<int>> lostCloisterRewardTime;  // [from minute, to minute]
    CostList& replaceChapterRewardCostInfo = NewList<CostList>();
    CostList& chaoticBuyCountCost = NewList<CostList>();
    RewardList& cloisterFirstPassReward = NewList<RewardList>();
    CoordinateList& endlessTowerPositions = NewList<CoordinateList>();
    std::vector<JsonValue> randomCheckpointEnergyPlan;  // "energy", "multiple"
    std::vector<JsonValue> randomCheckpointTask;
    JsonValue randomCheckpointRefreshCost;         // "type", "num"
    JsonValue randomCheckpointRefreshConsumption;  // "type", "num"
    JsonValue randomCheckpointEnergyCost;          // "type", "num"
    JsonValue chapterFightMaxCount;
    std::map<int, std::map<int, Vector3>> storyMapPosition;  // chapter positions by map and chapter, from 1

  protected:
    void Read(const SettingValues& values);
};

}  // namespace lordward
