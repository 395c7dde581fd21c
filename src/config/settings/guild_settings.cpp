/*
 * Loads the settings of guilds, guild war, guild boss, technology and mines from SettingValues
 * into GuildSettings. The numbers, strings, arrays and cost lists are independent lookups, some
 * with a fallback that repeats the default of the field. Several keys do not match the field they
 * fill, so a search for the field name alone misses the name used in the table. At the end Read
 * empties the mine bonuses and builds them anew from a list of JSON objects.
 */
#include "config/settings/guild_settings.h"

#include "base_entity.pb.h"
#include "config/settings/setting_values.h"
#include "engine/core/checked.h"

namespace lordward {

void GuildSettings::Read(const SettingValues& values) {
    societyWarOpenLevel = values.GetGameIntByKey("societyWarOpenLevel");
    societyBattleTeamMemberCount = values.GetGameIntByKey("societyBattleTeamMemberCount");
    societyBattleBuyEnergyCost = values.GetGameIntByKey("societyBattleBuyEnergyCost");
    societyBattleBuyAddEnergy = values.GetGameIntByKey("societyBattleBuyAddEnergy");
    warPointRefreshTime = values.GetGameIntByKey("warPointRefreshTime", 10);
    warRankRefreshTime = values.GetGameIntByKey("warRankRefreshTime", 15);
    societyBattleMinAttackGamerCount = values.GetGameIntByKey("societyBattleMinAttackGamerCount");
    societyBattleEnergyRecoveryValue = values.GetGameIntByKey("societyBattleEnergyRecoveryValue");
    societyBattleEnergyRecoveryTime = values.GetGameIntByKey("societyBattleEnergyRecoveryTime");
    societyBattleDefendLoseUserEnergy = values.GetGameIntByKey("societyBattleDefendLoseUserEnergy");
    societyBattleDefendWinUserEnergy = values.GetGameIntByKey("societyBattleDefendWinUserEnergy");
    societyBattleAttackLoseUserEnergy = values.GetGameIntByKey("societyBattleAttackLoseUserEnergy");
    societyBattleAttackWinUserEnergy = values.GetGameIntByKey("societyBattleAttackWinUserEnergy");
    societyBattlePrepareTime = values.GetGameIntByKey("societyBattlePrepareTime");
    societyBattleInitialEnergy = values.GetGameIntByKey("societyBattleInitialEnergy");
    societyBattleProtectTime = values.GetGameIntByKey("societyBattleProtectTime");
    // With the two fallbacks, 5 free attacks and 3 bought ones add up to 8.
    societyBattleFreeCount = values.GetGameIntByKey("societyBattleFreeCount", 5);
    societyBattleBuyCountLimit = values.GetGameIntByKey("societyBattleBuyCountLimit", 3);
    societyInvateRefreshTime = values.GetGameIntByKey("societyInvateRefreshTime", 10);
    // The fallback 10800 seconds is three hours for one step, so the four steps of an occupation
    // take 43200 seconds, or twelve hours.
    mineStepTime = values.GetGameIntByKey("mineStepTime", 10800);
    minePlunderTimes = values.GetGameIntByKey("minePlunderTimes");
    societyExitCoolingTime = values.GetGameIntByKey("societyExitCoolingTime");
    societyNoticeLengthLimit = values.GetGameIntByKey("societyNoticeLengthLimit");
    societyInNoticeLengthLimit = values.GetGameIntByKey("societyInNoticeLengthLimit", 20);
    societyNameLengthMinLimit = values.GetGameIntByKey("societyNameLengthMinLimit");
    societyNameLengthLimit = values.GetGameIntByKey("societyNameLengthLimit");
    societyMaxApplyCount = values.GetGameIntByKey("societyMaxApplyCount");
    societyGpApplyCount = values.GetGameIntByKey("societyGpApplyCount");
    societyShopOpenLevel = values.GetGameIntByKey("societyShopOpenLevel");
    societySignInOpenLevel = values.GetGameIntByKey("societySignInOpenLevel");
    societyTechnologyOpenLevel = values.GetGameIntByKey("societyTechnologyOpenLevel");
    societyDonationMaxCount = values.GetGameIntByKey("societyDonationMaxCount", 1);
    // A different limit from societyWarOpenLevel above: this one is compared with the level of the
    // player, so the two must not be swapped.
    societyWarOpenPlayerLevel = values.GetGameIntByKey("societyWarOpenPlayerLevel", 39);
    societyGiftValidTime = values.GetGameIntByKey("societyGiftValidTime");
    societyGiftMaxCount = values.GetGameIntByKey("societyGiftMaxCount");
    societySuperGiftScore = values.GetGameIntByKey("societySuperGiftScore");
    // The key is spelt this way on purpose, to match the table and the initialiser of the field;
    // adding the first letter would make the lookup miss.
    societySuperGfitId = values.GetGameIntByKey("ocietySuperGfitId");
    techSpeedUpMaxCount = values.GetGameIntByKey("techSpeedUpMaxCount");
    techSpeedUpMinTime = values.GetGameIntByKey("techSpeedUpMinTime");
    guildMonsterSuperSkillTrrigerTime = values.GetGameIntByKey("guildMonsterSuperSkillTrrigerTime");
    societyStoryBossMaxDownLevel = values.GetGameIntByKey("societyStoryBossMaxDownLevel");
    societyBossFreeBattleCount = values.GetGameIntByKey("societyBossFreeBattleCount");
    // Kept as text here; splitting or converting it is left to the code that uses it.
    societyPotLotTime = values.GetGameStringByKey("societyPotLotTime");
    societyBattleBuyCost = values.GetGameIntArrayByKey("societyBattleBuyCost");
    // This key and the next two contain "Create", while the fields do not. The strings are what
    // ties Read to the table, so renaming a field must leave them alone.
    societyJoinStatus = values.GetGameIntArrayByKey("societyCreateType");
    societyLevelLimit = values.GetGameIntArrayByKey("societyCreateLevelLimit");
    societySwordLimit = values.GetGameIntArrayByKey("societyCreateSwordLimit");
    // Here the key says "Injury" where the field says "Damage", and it lacks the word "Story".
    societyStoryBossDoubleDamageTime = values.GetGameIntArrayByKey("societyBossDoubleInjuryTime");
    societyBossBattleCost = values.GetGameIntArrayByKey("societyBossBattleCost");
    bossAttackParameter = values.GetGameIntArrayByKey("bossAttackParameter");
    societyCreateCost = values.GetGameCostList("societyCreateCost");
    societyChangeNameCost = values.GetGameCostList("societyChangeNameCost");
    // Emptied without first asking whether the key is present, unlike the ranges in BossSettings,
    // so bonuses from an earlier Read do not survive. The clearing also has to come before the
    // loop, or a second Read would hand AddOnce numbers that are already in the map.
    mineNumberAddition.clear();
    for (const JsonValue& step : values.GetListDicByKey("mineNumberAddition")) {
        // One object becomes one entry: "num" 2 with "addition" 10 is stored as 2 -> 10. The
        // number of mines is the key, so each number should occur once in the list.
        AddOnce(mineNumberAddition, step.Get("num").GetInt(), step.Get("addition").GetInt());
    }
}

}  // namespace lordward
