#pragma once

#include <string>
#include <vector>

#include "config/value_lists.h"

namespace lordward {

class SettingValues;

// Items, equipment and artifacts.
struct ItemSettings {
    int dailyPurifyCount = 0;
    int maxArtifactStrengthenPoint = 0;  // 0: points don't recover
    int autoRecoverSpeedInfo_10046 = 0;  // seconds for one strengthening point
    int artifactComposeQualityLimit = 0;
    int artifactSurmountEnable = 0;
    int artifactLuckyCharmRate = 0;
    int artifactSwitch = 1;
    int batchRefiningMinTimes = 1;
    int batchRefiningMaxTimes = 999;
    int equipDevourQuality = 6;   // lowest quality that can devour
    int artifactStarOpenLv = 50;  // player level
    int devourOpenLv = 40;
    int Openlimitofoptionalbox = 999;      // most boxes opened at once
    int resetStarAtlasCdTime = 600;        // seconds
    int resetAvalonCodeCdTime = 60;        // seconds
    int resetAvalonCodeSkillCdTime = 60;   // seconds
    float equipDecomposeStarRate = 0;      // share of the costs that comes back
    float equipDecomposeStrengthRate = 0;  // share of the costs that comes back
    float artifactGradeForgeRate = 0;
    std::vector<int> equipUpStarCostList;
    std::vector<int> getPathByEquip;
    std::vector<int> artifactStrengthenPointBuyInfo;
    std::vector<int> avalonCodeOption;
    CostList& artifactStrengthenBaseCost = NewList<CostList>();

  protected:
    void Read(const SettingValues& values);
};

}  // namespace lordward
