#pragma once

#include <string>
#include <vector>

#include "config/settings/setting_group.h"

namespace lordward {

// The settings of both kinds of battles, against monsters and against players.
struct BattleSettings : virtual SettingGroup {
    SETTING(int, attackSpeedRatio, 2);  // attack speed that makes one attack a second in PvP
    SETTING(int, hitRatio);
    SETTING(int, avoidHarmRatio, 3000);  // avoidance at which half of the harm is avoided
    SETTING(int, cirtRatio);
    SETTING(int, skillTrigger);
    SETTING(int, cirtRatioPve, 1000);  // crit at which half of the hits are critical
    SETTING(int, pveInstanceContinueAnger);
    SETTING(int, pvpStanceRange);
    SETTING(bool, isOpenPveAutoBattleConfig);
    SETTING(bool, isOpenPveSpeedConfig);
    SETTING(bool, isOpenPveAutoNextConfig);
    SETTING(bool, isOpenPveAutoStartBattleConfig);
    SETTING(int, pveAutoNextUseTime, 15);         // seconds before the next battle starts by itself
    SETTING(int, pveAutoStartBattleUseTime, 15);  // seconds before the battle starts by itself
    SETTING(int, pveAutoNextLevel, 8);            // player level
    SETTING(int, pveAutoStartBattleLevel, 8);     // player level
    SETTING(float, helpHeroAttack, 10000);        // attack of a helping hero
    SETTING(float, forceHurtRatio, 0.05f);        // least damage factor in PvP
    SETTING(float, mainHeroDyingRatio);           // share of health at which the lord is dying
    SETTING(float, boosHpBarLimit);
    SETTING(float, worldBoosHpBarLimit);
    SETTING(float, pveAssistHeroOpenTime);
    SETTING(float, pveAttackRangeHeight);                // height difference up to which a target is in range
    SETTING(std::vector<int>, pveChapterMonsterRatio);   // growth of monsters: per level, divisor
    SETTING(std::vector<int>, createMonsterRandomTime);  // least and most seconds
};

}  // namespace lordward
