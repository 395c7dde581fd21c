/*
 * Loads the settings of the campaign and challenge modes from SettingValues into CampaignSettings.
 * Most of Read is one lookup and one assignment per field, with the getter chosen by the shape of
 * the value: number, array, list of arrays, cost or reward list, positions or raw JSON. The last
 * step is different, as it rebuilds the nested map of chapter positions and gives each position
 * its chapter number. Read can run again on the same object, because containers are either
 * assigned as a whole or cleared before they are filled.
 */
#include "config/settings/campaign_settings.h"

#include "base_entity.pb.h"
#include "config/settings/setting_values.h"

namespace lordward {

void CampaignSettings::Read(const SettingValues& values) {
    endlessOnHookEarningsFingerTime = values.GetGameIntByKey("endlessOnHookEarningsFingerTime");
    endlessCloisterSweepLevelLimit = values.GetGameIntByKey("endlessCloisterSweepLevelLimit");
    eliteChapterFightCount = values.GetGameIntByKey("eliteChapterFightCount", 3);
    purgatoryMonsterCdTime = values.GetGameIntByKey("purgatoryMonsterCdTime", 240);
    magicTowerDefaultResetCount = values.GetGameIntByKey("magicTowerDefaultResetCount", 1);
    limitCloisterWave = values.GetGameIntByKey("limitCloisterWave");
    endlessActionTime = values.GetGameIntByKey("endlessActionTime");
    endlessCloisterMonsterCountLimit = values.GetGameIntByKey("endlessCloisterMonsterCountLimit");
    endlessCloisterMaxHookTime = values.GetGameIntByKey("endlessCloisterMaxHookTime");
    endlessCloisterShowHookTime = values.GetGameIntByKey("endlessCloisterShowHookTime");
    // The key differs from the field name; it has to be the same string as in the initialiser of
    // the field.
    endlessCloisterMinHookTime = values.GetGameIntByKey("endlessCloisterHookGetRewardTime");
    storySweepMaxCount = values.GetGameIntByKey("storySweepMaxCount");
    endlessTowerId = values.GetGameIntByKey("endlessTowerId");
    trialLandMeanRatio = values.GetGameIntByKey("trialLandMeanRatio");
    endlessBuffCardDropRatio = values.GetGameIntByKey("endlessBuffCardDropRatio");
    cloisterFirstPassRewardLevel = values.GetGameIntByKey("cloisterFirstPassRewardLevel");
    cloisterOneKeyGetRewardCount = values.GetGameIntByKey("cloisterOneKeyGetRewardCount");
    endlessHpRatio = values.GetGameIntByKey("endlessHpRatio");
    magicTowerResetLayerLimit = values.GetGameIntByKey("magicTowerResetLayerLimit");
    autoRecoverSpeedInfo_10043 = values.GetGameIntByKey("autoRecoverSpeedInfo_10043");
    heroTrialRedDot = values.GetGameIntByKey("heroTrialRedDot");
    heroTrialAutoFightOpen = values.GetGameIntByKey("heroTrialAutoFightOpen");
    randomCheckpointUpperLimitEnergy = values.GetGameIntByKey("randomCheckpointUpperLimitEnergy");
    randomCheckpointBuyCount = values.GetGameIntByKey("randomCheckpointBuyCount");
    // The switch is a number in the table and on by default: the fallback 1 passes the test, while
    // a stored 0 turns it off.
    isChaosStoryBtnOpen = values.GetGameIntByKey("isChaosStoryBtnOpen", 1) > 0;
    chaosStoryOpenCondition = values.GetGameIntByKey("chaosStoryOpenCondition", 110509);
    chaoticBuyCountLimit = values.GetGameIntByKey("chaoticBuyCountLimit");
    chaoticEnergyMaxNum = values.GetGameIntByKey("chaoticEnergyMaxNum");
    // The fallback is the current value instead of a constant. If one table sets 0 and the next
    // lacks the key, the switch stays 0, whereas eliteChapterFightCount would return to 3.
    chaosStorySwitch = values.GetGameIntByKey("chaosStorySwitch", chaosStorySwitch);
    starChapterInterval = values.GetGameIntByKey("starChapterInterval");
    starConditionRefreshMaxCount = values.GetGameIntByKey("starConditionRefreshMaxCount");
    timeTempleMaxBattleCount = values.GetGameIntByKey("timeTempleMaxBattleCount");
    timeCultivationDailyRefreshCount = values.GetGameIntByKey("timeCultivationDailyRefreshCount");
    timeCultivationMaxCount = values.GetGameIntByKey("timeCultivationMaxCount");
    eliteChapterResetCost = values.GetGameIntArrayByKey("eliteChapterResetCost");
    endlessCloisterShowHookMonster = values.GetGameIntArrayByKey("endlessCloisterShowHookMonster");
    passLevelForDifficulty = values.GetGameIntArrayByKey("passLevelForDifficulty");
    passLevelForHell = values.GetGameIntArrayByKey("passLevelForHell");
    passLevelForNightmare = values.GetGameIntArrayByKey("passLevelForNightmare");
    endlessCloisterCdArea = values.GetGameIntArrayByKey("endlessCloisterCdArea");
    trialHeroActiveCost = values.GetGameIntArrayByKey("trialHeroActiveCost");
    trialHeroActiveParams = values.GetGameIntArrayByKey("trialHeroActiveParams");
    starConditionRefreshCost = values.GetGameIntArrayByKey("starConditionRefreshCost");
    timeCultivationRefreshCostMoney = values.GetGameIntArrayByKey("timeCultivationRefreshCostMoney");
    lostCloisterRewardTime = values.GetGameListArrayByKey("lostCloisterRewardTime");
    replaceChapterRewardCostInfo = values.GetGameCostList("replaceChapterRewardCostInfo");
    chaoticBuyCountCost = values.GetGameCostList("chaoticBuyCountCost");
    cloisterFirstPassReward = values.GetGameRewardList("cloisterFirstPassReward");
    // The field is a reference, so this assignment replaces the contents of the list it was bound
    // to at construction. The key has the prefix "pve", which the field name lacks.
    endlessTowerPositions = values.GetGamePosList("pveEndlessTowerPositions");
    // From here to chapterFightMaxCount the JSON is kept as it is, so a misspelt or absent member
    // inside it shows up only where the value is used.
    randomCheckpointEnergyPlan = values.GetListDicByKey("randomCheckpointEnergyPlan");
    randomCheckpointTask = values.GetListDicByKey("randomCheckpointTask");
    randomCheckpointRefreshCost = values.GetDicForListByKey("randomCheckpointRefreshCost");
    randomCheckpointRefreshConsumption = values.GetDicForListByKey("randomCheckpointRefreshConsumption");
    randomCheckpointEnergyCost = values.GetDicForListByKey("randomCheckpointEnergyCost");
    chapterFightMaxCount = values.GetDicByKey("chapterFightMaxCount");
    // Without this key the positions from an earlier Read stay as they are. With it, all maps are
    // replaced, so a map that is gone from the table does not linger.
    if (values.Has("storyMapPosition")) {
        storyMapPosition.clear();
        // The keys of the JSON object are map numbers and each value is a list of positions, one
        // for each chapter.
        for (const auto& [map, chapters] : values.GetDicByKey("storyMapPosition").GetDictionary()) {
            auto& positions = storyMapPosition[map.GetInt()];
            // Matters when two keys give the same number: the later list then replaces the earlier
            // one instead of continuing its numbering.
            positions.clear();
            for (const JsonValue& position : chapters.GetElements()) {
                // The chapter is not stored in the table but follows from the place in the list:
                // the first position finds an empty map and gets 1, the next gets 2. Reordering
                // the list or dropping an entry therefore moves the later chapters. The size is
                // taken before the insertion below, which changes it.
                const int chapter = static_cast<int>(positions.size()) + 1;
                // The table gives only x and y; z is set to 0.
                positions[chapter] = {position.Get("x").GetFloat(), position.Get("y").GetFloat(), 0};
            }
        }
    }
}

}  // namespace lordward
