/*
 * Holds the settings of the campaign and challenge modes. Initialisers that use SETTING or Setting
 * run in declaration order when the object is built, and Read then overwrites the fields with the
 * values of the table. Fields whose name differs from their key spell the key out, and Read has to
 * use the same string. Some settings stay JsonValue, which leaves the lookup of their members to
 * the code that uses them.
 */
#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/settings/setting_group.h"
#include "engine/core/math.h"
#include "foundation/json_value.h"

namespace lordward {

// Campaign and challenge modes.
struct CampaignSettings : virtual SettingGroup {
    SETTING(int, endlessOnHookEarningsFingerTime);
    SETTING(int, endlessCloisterSweepLevelLimit);
    SETTING(int, eliteChapterFightCount, 3);    // fights of each chapter
    // The default of 240 minutes is four hours, so code that counts in seconds has to use 14400.
    SETTING(int, purgatoryMonsterCdTime, 240);  // minutes
    SETTING(int, magicTowerDefaultResetCount, 1);
    SETTING(int, limitCloisterWave);
    SETTING(int, endlessActionTime);
    SETTING(int, endlessCloisterMonsterCountLimit);
    SETTING(int, endlessCloisterMaxHookTime);
    SETTING(int, endlessCloisterShowHookTime);
    // Written out because the key is not the field name. The address is passed while the field is
    // still being initialised, so its value must not be read through that pointer yet.
    int endlessCloisterMinHookTime = Setting("endlessCloisterHookGetRewardTime", &endlessCloisterMinHookTime);
    SETTING(int, storySweepMaxCount);
    SETTING(int, endlessTowerId);
    SETTING(int, trialLandMeanRatio);
    SETTING(int, endlessBuffCardDropRatio);
    SETTING(int, cloisterFirstPassRewardLevel);
    SETTING(int, cloisterOneKeyGetRewardCount);
    SETTING(int, endlessHpRatio);
    SETTING(int, magicTowerResetLayerLimit);
    SETTING(int, autoRecoverSpeedInfo_10043);
    SETTING(int, heroTrialRedDot);
    SETTING(int, heroTrialAutoFightOpen);
    SETTING(int, randomCheckpointUpperLimitEnergy);
    SETTING(int, randomCheckpointBuyCount);
    SETTING(bool, isChaosStoryBtnOpen, true);
    // The default 110509 splits into chapter 1105 and wave 9: dividing by 100 gives the chapter
    // and the remainder gives the wave.
    SETTING(int, chaosStoryOpenCondition, 110509);  // story wave: chapter * 100 + wave
    SETTING(int, chaoticBuyCountLimit);
    SETTING(int, chaoticEnergyMaxNum);
    SETTING(int, chaosStorySwitch, 1);
    SETTING(int, starChapterInterval, 0, 2);
    SETTING(int, starConditionRefreshMaxCount, 0, 10);
    SETTING(int, timeTempleMaxBattleCount, 0, 30);  // waves
    SETTING(int, timeCultivationDailyRefreshCount, 0, 5);
    SETTING(int, timeCultivationMaxCount, 0, 3);
    SETTING(std::vector<int>, eliteChapterResetCost);
    SETTING(std::vector<int>, endlessCloisterShowHookMonster);
    SETTING(std::vector<int>, passLevelForDifficulty);
    SETTING(std::vector<int>, passLevelForHell);
    SETTING(std::vector<int>, passLevelForNightmare);
    SETTING(std::vector<int>, endlessCloisterCdArea);
    SETTING(std::vector<int>, trialHeroActiveCost);  // see GetHeroTrialActivationCost
    SETTING(std::vector<int>, trialHeroActiveParams);
    SETTING(std::vector<int>, starConditionRefreshCost);
    SETTING(std::vector<int>, timeCultivationRefreshCostMoney);
    SETTING(std::vector<std::vector<int>>, lostCloisterRewardTime);  // [from minute, to minute]
    SETTING_LIST(CostList, replaceChapterRewardCostInfo);
    SETTING_LIST(CostList, chaoticBuyCountCost);
    SETTING_LIST(RewardList, cloisterFirstPassReward);
    // A reference to a list that SettingList supplies, bound once at construction. Assigning to it
    // changes that list and never rebinds it, and a reference member also means that the struct
    // gets no implicit copy assignment.
    CoordinateList& endlessTowerPositions = SettingList<CoordinateList>("pveEndlessTowerPositions");
    // Each element is a JSON object whose members are looked up by these names.
    SETTING(std::vector<JsonValue>, randomCheckpointEnergyPlan);  // "energy", "multiple"
    SETTING(std::vector<JsonValue>, randomCheckpointTask);
    SETTING(JsonValue, randomCheckpointRefreshCost);         // "type", "num"
    SETTING(JsonValue, randomCheckpointRefreshConsumption);  // "type", "num"
    SETTING(JsonValue, randomCheckpointEnergyCost);          // "type", "num"
    SETTING(JsonValue, chapterFightMaxCount);
    // Both levels are sorted by number. Looking up an unknown map or chapter with operator[] would
    // add an empty entry, so find is the way to test for one.
    std::map<int, std::map<int, Vector3>> storyMapPosition;  // chapter positions by map and chapter, from 1
};

}  // namespace lordward
