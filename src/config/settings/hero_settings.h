#pragma once

#include <string>
#include <vector>

#include "config/value_lists.h"

namespace lordward {

class SettingValues;

// Heroes and lord power.
struct HeroSettings {
    int heroStarStepCount = 0;      // steps of one star
    int talentDefaultPoint = 0;     // talent points at lord level 1
    int battleSworldBaseParam = 0;  // base of the battle power ...
    int heroFiveAgrsTowerRatio = 0;
    int heroFiveAgrsBattleRatio = 0;
    int heroCommentMaxCount = 0;
    int heroCommentTopCount = 0;
    int heroCommentIndex = 0;
    float LordPowerParam1 = 0;
    int lordPowerMaxQuality = 0;
    std::vector<int> heroDebrisTransCount;
    std::vector<int> heroUpStarShowAttr;
    std::vector<int> heroUpLevelShowAttr;
    std::vector<int> heroUpGradeShowAttr;
    std::vector<std::vector<int>> heroSkillTypes;
    CostList& talentResetCostList = NewList<CostList>();
    CostList& LordPowerStarUpCost1 = NewList<CostList>();
    CostList& LordPowerStarUpCost2 = NewList<CostList>();
    BattlePropList& battleSworldAttrParam =
        NewList<BattlePropList>();  // ... and the weight of each attribute in it

  protected:
    void Read(const SettingValues& values);
};

}  // namespace lordward
