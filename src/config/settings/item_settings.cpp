/*
 * Loads the settings of items, equipment and artifacts from SettingValues into ItemSettings in one
 * pass of independent lookups. The fallbacks come in two kinds: constants, which restore the
 * default, and the field's own current value, which leaves the field unchanged.
 */
#include "config/settings/item_settings.h"

#include "base_entity.pb.h"
#include "config/settings/setting_values.h"

namespace lordward {

void ItemSettings::Read(const SettingValues& values) {
    dailyPurifyCount = values.GetGameIntByKey("dailyPurifyCount");
    maxArtifactStrengthenPoint = values.GetGameIntByKey("maxArtifactStrengthenPoint");
    autoRecoverSpeedInfo_10046 = values.GetGameIntByKey("autoRecoverSpeedInfo_10046");
    artifactComposeQualityLimit = values.GetGameIntByKey("artifactComposeQualityLimit");
    artifactSurmountEnable = values.GetGameIntByKey("artifactSurmountEnable");
    artifactLuckyCharmRate = values.GetGameIntByKey("artifactLuckyCharmRate");
    // For this and the next four fields a missing key keeps what is there. If one table sets
    // batchRefiningMaxTimes to 50 and the next lacks it, 50 stays instead of the initial 999.
    artifactSwitch = values.GetGameIntByKey("artifactSwitch", artifactSwitch);
    batchRefiningMinTimes = values.GetGameIntByKey("batchRefiningMinTimes", batchRefiningMinTimes);
    batchRefiningMaxTimes = values.GetGameIntByKey("batchRefiningMaxTimes", batchRefiningMaxTimes);
    equipDevourQuality = values.GetGameIntByKey("equipDevourQuality", equipDevourQuality);
    // This key and the next are written with underscores and must match the initialisers of their
    // fields.
    artifactStarOpenLv = values.GetGameIntByKey("artifact_star_open_lv", artifactStarOpenLv);
    devourOpenLv = values.GetGameIntByKey("devour_open_lv");
    Openlimitofoptionalbox = values.GetGameIntByKey("Openlimitofoptionalbox");
    resetStarAtlasCdTime = values.GetGameIntByKey("resetStarAtlasCdTime");
    resetAvalonCodeCdTime = values.GetGameIntByKey("resetAvalonCodeCdTime");
    resetAvalonCodeSkillCdTime = values.GetGameIntByKey("resetAvalonCodeSkillCdTime");
    // A share, not a percentage: at 0.8, costs of 1000 give back 800. A missing key restores 0.8,
    // even after another value was loaded.
    equipDecomposeStarRate = values.GetGameFloatByKey("equipDecomposeStarRate", 0.8f);
    equipDecomposeStrengthRate = values.GetGameFloatByKey("equipDecomposeStrengthRate", 0.8f);
    artifactGradeForgeRate = values.GetGameFloatByKey("artifactGradeForgeRate");
    equipUpStarCostList = values.GetGameIntArrayByKey("equipUpStarCostList");
    getPathByEquip = values.GetGameIntArrayByKey("getPathByEquip");
    artifactStrengthenPointBuyInfo = values.GetGameIntArrayByKey("artifactStrengthenPointBuyInfo");
    avalonCodeOption = values.GetGameIntArrayByKey("avalonCodeOption");
    artifactStrengthenBaseCost = values.GetGameCostList("artifactStrengthenBaseCost");
}

}  // namespace lordward
