#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/value_lists.h"

namespace lordward {

class SettingValues;

// Hours of the day in which a daily task gives stamina.
struct PhysicPowerTimeInfo {
    int id = 0, begin = 0, end = 0;
};

// Activities, tasks and tutorial.
struct ActivitySettings {
    int sevenDayRankActivityPeriod = 0;
    int sevenDayRankRemainDay = 0;
    int barTaskInitCount = 0;               // most tasks at once
    int barTaskRefreshMoneyCost = 0;        // diamonds
    int operateEventRankMinScore_2001 = 0;  // least amount that ranks
    int operateEventRankMinScore_2002 = 0;
    int pandoraBoxSwitch = 1;
    int treasurehuntIntegral = 10;   // score of one draw
    int treasurehunt2Integral = 10;  // score of one draw
    int hideFirstDayOnlineTab = 0;   // days, counted from the server's first
    float guideHeroMoveSpeed = 0;
    std::vector<int> weakGuideMainLineTask;
    std::vector<int> achieveWeekSendHero;
    std::vector<int> achieveWeekTabIcons;
    std::vector<int> activityPanelTabIndex;
    std::vector<std::string> achieveWeekTabName;
    CostList& weekSupplementCost = NewList<CostList>();
    CostList& useMoneyRefreshBarTask = NewList<CostList>();
    CostList& timeLimitDesireCost1 = NewList<CostList>();
    CostList& timeLimitDesireCost10 = NewList<CostList>();
    CostList& addPrayTimesCost = NewList<CostList>();
    CostList& timeLimitDesireCost1_2 = NewList<CostList>();
    CostList& timeLimitDesireCost10_2 = NewList<CostList>();
    CostList& addPrayTimesCost_2 = NewList<CostList>();
    CostList& timeLimitDesireCost1_3 = NewList<CostList>();
    CostList& timeLimitDesireCost10_3 = NewList<CostList>();
    CostList& addPrayTimesCost_3 = NewList<CostList>();
    RewardList& treasurehuntCount1 = NewList<RewardList>();
    RewardList& treasurehuntCount10 = NewList<RewardList>();
    RewardList& treasurehunt2Count1 = NewList<RewardList>();
    RewardList& treasurehunt2Count10 = NewList<RewardList>();
    RewardList& openServerReward = NewList<RewardList>();
    std::map<int, PhysicPowerTimeInfo> dailyTaskPhysicPowerTimeConfig;  // by id

  protected:
    void Read(const SettingValues& values);
};

}  // namespace lordward
