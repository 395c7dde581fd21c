/*
 * Loads the settings of heroes and lord power from SettingValues into HeroSettings, one
 * independent lookup for each field. The fallbacks repeat the defaults of the fields and have to
 * change with them.
 */
#include "config/settings/hero_settings.h"

#include "base_entity.pb.h"
#include "config/settings/setting_values.h"

namespace lordward {

void HeroSettings::Read(const SettingValues& values) {
    heroStarStepCount = values.GetGameIntByKey("heroStarStepCount", 5);
    talentDefaultPoint = values.GetGameIntByKey("talentDefaultPoint", 10);
    battleSworldBaseParam = values.GetGameIntByKey("battleSworldBaseParam");
    heroFiveAgrsTowerRatio = values.GetGameIntByKey("heroFiveAgrsTowerRatio");
    heroFiveAgrsBattleRatio = values.GetGameIntByKey("heroFiveAgrsBattleRatio");
    heroCommentMaxCount = values.GetGameIntByKey("heroCommentMaxCount");
    heroCommentTopCount = values.GetGameIntByKey("heroCommentTopCount");
    heroCommentIndex = values.GetGameIntByKey("heroCommentIndex");
    // Looked up as a whole number and then stored as float, which is exact up to 16777216 and
    // makes later divisions keep their fraction.
    LordPowerParam1 = static_cast<float>(values.GetGameIntByKey("LordPowerParam1"));
    lordPowerMaxQuality = values.GetGameIntByKey("lordPowerMaxQuality", 5);
    heroDebrisTransCount = values.GetGameIntArrayByKey("heroDebrisTransCount");
    heroUpStarShowAttr = values.GetGameIntArrayByKey("heroUpStarShowAttr");
    heroUpLevelShowAttr = values.GetGameIntArrayByKey("heroUpLevelShowAttr");
    heroUpGradeShowAttr = values.GetGameIntArrayByKey("heroUpGradeShowAttr");
    heroSkillTypes = values.GetGameListArrayByKey("heroSkillTypes");
    // This field and the next two are references, so the assignments fill the lists they were
    // bound to. Their keys also differ from the field names, in the last two only by the small
    // first letter.
    talentResetCostList = values.GetGameCostList("talentResetCost");
    LordPowerStarUpCost1 = values.GetGameCostList("lordPowerStarUpCost1");
    LordPowerStarUpCost2 = values.GetGameCostList("lordPowerStarUpCost2");
    battleSworldAttrParam = values.GetGameAttrParamList("battleSworldAttrParam");
}

}  // namespace lordward
