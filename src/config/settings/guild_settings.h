#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "config/value_lists.h"

namespace lordward {

class SettingValues;

// Guild, guild war, guild boss, technology and mines.
struct GuildSettings {
    int societyWarOpenLevel = 0;
    int societyBattleTeamMemberCount = 0;
    int societyBattleBuyEnergyCost = 0;
    int societyBattleBuyAddEnergy = 0;
    int warPointRefreshTime = 0;  // seconds
    int warRankRefreshTime = 0;   // seconds
    int societyBattleMinAttackGamerCount = 0;
    int societyBattleEnergyRecoveryValue = 0;
    int societyBattleEnergyRecoveryTime = 0;
    int societyBattleDefendLoseUserEnergy = 0;
    int societyBattleDefendWinUserEnergy = 0;
    int societyBattleAttackLoseUserEnergy = 0;
    int societyBattleAttackWinUserEnergy = 0;
    int societyBattlePrepareTime = 0;
    int societyBattleInitialEnergy = 0;
    int societyBattleProtectTime = 0;
    int societyBattleFreeCount = 0;      // free attacks
    int societyBattleBuyCountLimit = 0;  // attacks that can be bought
    int societyInvateRefreshTime = 0;    // seconds
    int mineStepTime = 0;                // seconds of one of the four steps of an occupation
    int minePlunderTimes = 0;
    int societyExitCoolingTime = 0;
    int societyNoticeLengthLimit = 0;
    int societyInNoticeLengthLimit = 0;
    int societyNameLengthMinLimit = 0;
    int societyNameLengthLimit = 0;
    int societyMaxApplyCount = 0;
    int societyGpApplyCount = 0;
    int societyShopOpenLevel = 0;
    int societySignInOpenLevel = 0;
    int societyTechnologyOpenLevel = 0;
    int societyDonationMaxCount = 0;    // a day
    int societyWarOpenPlayerLevel = 0;  // player level
    int societyGiftValidTime = 0;
    int societyGiftMaxCount = 0;
    int societySuperGiftScore = 0;
    int societySuperGfitId = 0;  // the key in the table lacks the first letter
    int techSpeedUpMaxCount = 0;
    std::int64_t techSpeedUpMinTime = 0;
    int guildMonsterSuperSkillTrrigerTime = 0;
    int societyStoryBossMaxDownLevel = 0;
    int societyBossFreeBattleCount = 0;
    std::string societyPotLotTime;
    std::vector<int> societyBattleBuyCost;
    std::vector<int> societyJoinStatus;
    std::vector<int> societyLevelLimit;
    std::vector<int> societySwordLimit;
    std::vector<int> societyStoryBossDoubleDamageTime;
    std::vector<int> societyBossBattleCost;
    std::vector<int> bossAttackParameter;
    CostList& societyCreateCost = NewList<CostList>();
    CostList& societyChangeNameCost = NewList<CostList>();
    std::map<int, int> mineNumberAddition;  // bonus by number of mines

  protected:
    void Read(const SettingValues& values);
};

}  // namespace lordward
