#pragma once

#include <string>
#include <vector>

#include "config/settings/setting_group.h"

namespace lordward {

// Heroes and lord power.
struct HeroSettings : virtual SettingGroup {
    SETTING(int, heroStarStepCount, 5);    // steps of one star
    SETTING(int, talentDefaultPoint, 10);  // talent points at lord level 1
    SETTING(int, battleSworldBaseParam);   // base of the battle power ...
    SETTING(int, heroFiveAgrsTowerRatio);
    SETTING(int, heroFiveAgrsBattleRatio);
    SETTING(int, heroCommentMaxCount);
    SETTING(int, heroCommentTopCount);
    SETTING(int, heroCommentIndex);
    SETTING(float, LordPowerParam1);
    SETTING(int, lordPowerMaxQuality, 5);
    SETTING(std::vector<int>, heroDebrisTransCount);
    SETTING(std::vector<int>, heroUpStarShowAttr);
    SETTING(std::vector<int>, heroUpLevelShowAttr);
    SETTING(std::vector<int>, heroUpGradeShowAttr);
    SETTING(std::vector<std::vector<int>>, heroSkillTypes);
    CostList& talentResetCostList = SettingList<CostList>("talentResetCost");
    CostList& LordPowerStarUpCost1 = SettingList<CostList>("lordPowerStarUpCost1");
    CostList& LordPowerStarUpCost2 = SettingList<CostList>("lordPowerStarUpCost2");
    SETTING_LIST(BattlePropList, battleSworldAttrParam);  // ... and the weight of each attribute in it
};

}  // namespace lordward
