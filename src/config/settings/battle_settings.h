#pragma once

#include <string>
#include <vector>

#include "config/value_lists.h"

namespace lordward {

class SettingValues;

// Battles of both kinds.
struct BattleSettings {
    int attackSpeedRatio = 0;  // attack speed that makes one attack a second in PvP
    int hitRatio = 0;
    int avoidHarmRatio = 0;  // avoidance at which half of the harm is avoided
    int cirtRatio = 0;
    int skillTrigger = 0;
    int cirtRatioPve = 0;  // crit at which half of the hits are critical
    int pveInstanceContinueAnger = 0;
    int pvpStanceRange = 0;
    bool isOpenPveAutoBattleConfig = false;
    bool isOpenPveSpeedConfig = false;
    bool isOpenPveAutoNextConfig = false;
    bool isOpenPveAutoStartBattleConfig = false;
    int pveAutoNextUseTime = 15;         // seconds before the next battle starts by itself
    int pveAutoStartBattleUseTime = 15;  // seconds before the battle starts by itself
    int pveAutoNextLevel = 8;            // player level
    int pveAutoStartBattleLevel = 8;     // player level
    float helpHeroAttack = 0;            // attack of a helping hero
    float forceHurtRatio = 0;            // least damage factor in PvP
    float mainHeroDyingRatio = 0;        // share of health at which the lord is dying
    float boosHpBarLimit = 0;
    float worldBoosHpBarLimit = 0;
    float pveAssistHeroOpenTime = 0;
    float pveAttackRangeHeight = 0;            // height difference up to which a target is in range
    std::vector<int> pveChapterMonsterRatio;   // growth of monsters: per level, divisor
    std::vector<int> createMonsterRandomTime;  // least and most seconds

  protected:
    void Read(const SettingValues& values);
};

}  // namespace lordward
