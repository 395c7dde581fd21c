#pragma once

#include <string>
#include <vector>

#include "config/settings/setting_group.h"

namespace lordward {

// Items, equipment and artifacts.
struct ItemSettings : virtual SettingGroup {
    SETTING(int, dailyPurifyCount);
    SETTING(int, maxArtifactStrengthenPoint);  // 0: points don't recover
    SETTING(int, autoRecoverSpeedInfo_10046);  // seconds for one strengthening point
    SETTING(int, artifactComposeQualityLimit);
    SETTING(int, artifactSurmountEnable);
    SETTING(int, artifactLuckyCharmRate);
    SETTING(int, artifactSwitch, 1);
    SETTING(int, batchRefiningMinTimes, 1);
    SETTING(int, batchRefiningMaxTimes, 999);
    SETTING(int, equipDevourQuality, 6);  // lowest quality that can devour
    int artifactStarOpenLv = Setting("artifact_star_open_lv", &artifactStarOpenLv, 50);  // player level
    int devourOpenLv = Setting("devour_open_lv", &devourOpenLv, 0, 40);
    SETTING(int, Openlimitofoptionalbox, 0, 999);      // most boxes opened at once
    SETTING(int, resetStarAtlasCdTime, 0, 600);        // seconds
    SETTING(int, resetAvalonCodeCdTime, 0, 60);        // seconds
    SETTING(int, resetAvalonCodeSkillCdTime, 0, 60);   // seconds
    SETTING(float, equipDecomposeStarRate, 0.8f);      // share of the costs that comes back
    SETTING(float, equipDecomposeStrengthRate, 0.8f);  // share of the costs that comes back
    SETTING(float, artifactGradeForgeRate);
    SETTING(std::vector<int>, equipUpStarCostList);
    SETTING(std::vector<int>, getPathByEquip);
    SETTING(std::vector<int>, artifactStrengthenPointBuyInfo);
    SETTING(std::vector<int>, avalonCodeOption);
    SETTING_LIST(CostList, artifactStrengthenBaseCost);
};

}  // namespace lordward
