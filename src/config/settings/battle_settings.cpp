/*
 * Copies the battle settings out of a SettingValues object into the typed fields of
 * BattleSettings. Read is a single pass of independent assignments: each looks up one key, and a
 * second argument is the fallback for that key. The fallbacks repeat the defaults in the struct's
 * declaration, so the two places have to change together.
 */
#include "config/settings/battle_settings.h"

#include "base_entity.pb.h"
#include "config/settings/setting_values.h"

namespace lordward {

void BattleSettings::Read(const SettingValues& values) {
    attackSpeedRatio = values.GetGameIntByKey("attackSpeedRatio", 2);
    hitRatio = values.GetGameIntByKey("hitRatio");
    avoidHarmRatio = values.GetGameIntByKey("avoidHarmRatio", 3000);
    cirtRatio = values.GetGameIntByKey("cirtRatio");
    skillTrigger = values.GetGameIntByKey("skillTrigger");
    cirtRatioPve = values.GetGameIntByKey("cirtRatioPve", 1000);
    pveInstanceContinueAnger = values.GetGameIntByKey("pveInstanceContinueAnger");
    pvpStanceRange = values.GetGameIntByKey("pvpStanceRange");
    // The four switches are stored as numbers: anything above 0 turns one on, while 0 or a
    // negative number turns it off.
    isOpenPveAutoBattleConfig = values.GetGameIntByKey("isOpenPveAutoBattleConfig") > 0;
    isOpenPveSpeedConfig = values.GetGameIntByKey("isOpenPveSpeedConfig") > 0;
    isOpenPveAutoNextConfig = values.GetGameIntByKey("isOpenPveAutoNextConfig") > 0;
    isOpenPveAutoStartBattleConfig = values.GetGameIntByKey("isOpenPveAutoStartBattleConfig") > 0;
    pveAutoNextUseTime = values.GetGameIntByKey("pveAutoNextUseTime", 15);
    pveAutoStartBattleUseTime = values.GetGameIntByKey("pveAutoStartBattleUseTime", 15);
    pveAutoNextLevel = values.GetGameIntByKey("pveAutoNextLevel", 8);
    pveAutoStartBattleLevel = values.GetGameIntByKey("pveAutoStartBattleLevel", 8);
    helpHeroAttack = values.GetGameFloatByKey("helpHeroAttack", 10000);
    // As the least damage factor, 0.05 leaves an attack worth 1000 with at least 50.
    forceHurtRatio = values.GetGameFloatByKey("forceHurtRatio", 0.05f);
    mainHeroDyingRatio = values.GetGameFloatByKey("mainHeroDyingRatio");
    boosHpBarLimit = values.GetGameFloatByKey("boosHpBarLimit");
    worldBoosHpBarLimit = values.GetGameFloatByKey("worldBoosHpBarLimit");
    pveAssistHeroOpenTime = values.GetGameFloatByKey("pveAssistHeroOpenTime");
    pveAttackRangeHeight = values.GetGameFloatByKey("pveAttackRangeHeight");
    // The position in these two arrays carries the meaning, so the order from the table is kept:
    // growth per level before the divisor, and least before most seconds.
    pveChapterMonsterRatio = values.GetGameIntArrayByKey("pveChapterMonsterRatio");
    createMonsterRandomTime = values.GetGameIntArrayByKey("createMonsterRandomTime");
}

}  // namespace lordward
