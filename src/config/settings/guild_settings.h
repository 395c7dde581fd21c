/*
 * Holds the settings of guilds, guild war, guild boss, technology and mines. The fields receive
 * starting values through their initialisers in declaration order, and Read replaces them later.
 * Where a field is written with Setting instead of SETTING, its key differs from its name, and the
 * same string stands again in Read. The mine bonuses have no such initialiser and start as an
 * empty map.
 */
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "config/settings/setting_group.h"

namespace lordward {

// Guild, guild war, guild boss, technology and mines.
struct GuildSettings : virtual SettingGroup {
    SETTING(int, societyWarOpenLevel);
    SETTING(int, societyBattleTeamMemberCount);
    SETTING(int, societyBattleBuyEnergyCost);
    SETTING(int, societyBattleBuyAddEnergy);
    SETTING(int, warPointRefreshTime, 10);  // seconds
    SETTING(int, warRankRefreshTime, 15);   // seconds
    SETTING(int, societyBattleMinAttackGamerCount);
    SETTING(int, societyBattleEnergyRecoveryValue);
    SETTING(int, societyBattleEnergyRecoveryTime);
    SETTING(int, societyBattleDefendLoseUserEnergy);
    SETTING(int, societyBattleDefendWinUserEnergy);
    SETTING(int, societyBattleAttackLoseUserEnergy);
    SETTING(int, societyBattleAttackWinUserEnergy);
    SETTING(int, societyBattlePrepareTime);
    SETTING(int, societyBattleInitialEnergy);
    SETTING(int, societyBattleProtectTime);
    SETTING(int, societyBattleFreeCount, 5);      // free attacks
    SETTING(int, societyBattleBuyCountLimit, 3);  // attacks that can be bought
    SETTING(int, societyInvateRefreshTime, 10);   // seconds
    // Multiply by four for a whole occupation: 4 * 10800 = 43200 seconds.
    SETTING(int, mineStepTime, 10800);            // seconds of one of the four steps of an occupation
    SETTING(int, minePlunderTimes);
    SETTING(int, societyExitCoolingTime);
    SETTING(int, societyNoticeLengthLimit);
    SETTING(int, societyInNoticeLengthLimit, 20);
    SETTING(int, societyNameLengthMinLimit);
    SETTING(int, societyNameLengthLimit);
    SETTING(int, societyMaxApplyCount);
    SETTING(int, societyGpApplyCount);
    SETTING(int, societyShopOpenLevel);
    SETTING(int, societySignInOpenLevel);
    SETTING(int, societyTechnologyOpenLevel);
    SETTING(int, societyDonationMaxCount, 1);     // a day
    SETTING(int, societyWarOpenPlayerLevel, 39);  // player level
    SETTING(int, societyGiftValidTime);
    SETTING(int, societyGiftMaxCount);
    SETTING(int, societySuperGiftScore);
    // The pointer refers to the field that is being initialised, so it may be stored but not read
    // through during the call.
    int societySuperGfitId =
        Setting("ocietySuperGfitId", &societySuperGfitId);  // the key in the table lacks the first letter
    SETTING(int, techSpeedUpMaxCount);
    // A 64-bit field, unlike the other numbers here, so arithmetic with it is done in 64 bits and
    // a mix with int needs care when the result is stored back.
    SETTING(std::int64_t, techSpeedUpMinTime);
    SETTING(int, guildMonsterSuperSkillTrrigerTime);
    SETTING(int, societyStoryBossMaxDownLevel);
    SETTING(int, societyBossFreeBattleCount);
    SETTING(std::string, societyPotLotTime);
    SETTING(std::vector<int>, societyBattleBuyCost);
    // The next three fields and societyStoryBossDoubleDamageTime name their keys explicitly;
    // changing a key here means changing it in Read as well.
    std::vector<int> societyJoinStatus = Setting("societyCreateType", &societyJoinStatus);
    std::vector<int> societyLevelLimit = Setting("societyCreateLevelLimit", &societyLevelLimit);
    std::vector<int> societySwordLimit = Setting("societyCreateSwordLimit", &societySwordLimit);
    std::vector<int> societyStoryBossDoubleDamageTime =
        Setting("societyBossDoubleInjuryTime", &societyStoryBossDoubleDamageTime);
    SETTING(std::vector<int>, societyBossBattleCost);
    SETTING(std::vector<int>, bossAttackParameter);
    SETTING_LIST(CostList, societyCreateCost);
    SETTING_LIST(CostList, societyChangeNameCost);
    // Sorted by number of mines, whatever the order in the table. A lookup with operator[] adds a
    // bonus of 0 for a number that is not listed, so use find to leave the map unchanged.
    std::map<int, int> mineNumberAddition;  // bonus by number of mines
};

}  // namespace lordward
