/*
 * Loads the settings of world boss and wild boss from SettingValues into BossSettings. Plain
 * numbers, arrays and cost lists are assigned one key at a time and do not depend on each other.
 * The reward ranges are the exception: they are turned from JSON objects into structs one by one,
 * and are replaced as a whole only when their key is present.
 */
#include "config/settings/boss_settings.h"

#include "base_entity.pb.h"
#include "config/settings/setting_values.h"

namespace lordward {

WildBossRewardRangeConfig::WildBossRewardRangeConfig(const JsonValue& json)
    : start(json.Get("start").GetFloat()),
      end(json.Get("end").GetFloat()),
      boxCount(json.Get("boxCount").GetInt()) {}

void BossSettings::Read(const SettingValues& values) {
    worldBossFightCoolingTime = values.GetGameIntByKey("worldBossFightCoolingTime");
    worldBossRecentDamageTime = values.GetGameIntByKey("worldBossRecentDamageTime");
    worldBossShowDisTime = values.GetGameIntByKey("worldBossShowDisTime");
    worldBossLastHurt = values.GetGameIntByKey("worldBossLastHurt");
    worldBossBoxKeepTime = values.GetGameIntByKey("worldBossBoxKeepTime");
    worldBossOpenInvincibleTime = values.GetGameIntByKey("worldBossOpenInvincibleTime");
    wildBossFightCdTime = values.GetGameIntByKey("wildBossFightCdTime");
    wildBossOpenBoxCdTime = values.GetGameIntByKey("wildBossOpenBoxCdTime");
    wildBossMaxBoxCount = values.GetGameIntByKey("wildBossMaxBoxCount");
    wildBossOpenBoxMaxCost = values.GetGameIntByKey("wildBossOpenBoxMaxCost");
    wildBossRewardBoxTopPlayers = values.GetGameIntByKey("wildBossRewardBoxTopPlayers");
    // At the fallback of 3 balls for one combination, 7 balls give two combinations and leave one
    // ball over.
    dragonBallTransformCount = values.GetGameIntByKey("dragonBallTransformCount", 3);
    worldBossOpenRelation = values.GetGameIntArrayByKey("worldBossOpenRelation");
    pveWorldBossRatio = values.GetGameIntArrayByKey("pveWorldBossRatio");
    wildBossPeakPeriod = values.GetGameIntArrayByKey("wildBossPeakPeriod");
    wildBossMaxUnlockBoxCostMoney = values.GetGameIntArrayByKey("wildBossMaxUnlockBoxCostMoney");
    wildBossTop3Reward = values.GetGameIntArrayByKey("wildBossTop3Reward");
    wildBossFightBossCdCosList = values.GetGameIntArrayByKey("wildBossFightBossCdCosList");
    worldBossOpenTime = values.GetGameListArrayByKey("worldBossOpenTime");
    worldBossAssistRefreshCost = values.GetGameCostList("worldBossAssistRefreshCost");
    worldBossFastCoolingCost = values.GetGameCostList("worldBossFastCoolingCost");
    redEnvelopeMiddleCost = values.GetGameCostList("redEnvelopeMiddleCost");
    redEnvelopeSeniorCost = values.GetGameCostList("redEnvelopeSeniorCost");
    // The guard tells a missing key from an empty list: without the key the ranges from an earlier
    // Read stay, while a list with no entries leaves none.
    if (values.Has("wildBossRewardRange")) {
        // Entries are appended below, so without this a second Read of three ranges would leave
        // six.
        wildBossRewardRangeList.clear();
        for (const JsonValue& range : values.GetListDicByKey("wildBossRewardRange")) {
            // Builds the struct in place from its JSON object; the ranges keep the order of the
            // table and are not sorted.
            wildBossRewardRangeList.emplace_back(range);
        }
    }
}

}  // namespace lordward
