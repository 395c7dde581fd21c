/*
 * Declares the settings for activities, tasks and tutorial, each with its key and, where it has
 * one, its starting value. Read in the source file later overwrites them. SettingGroup is a
 * virtual base, so a class that joins several such groups holds it just once.
 */
#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/settings/setting_group.h"

namespace lordward {

// Hours of the day in which a daily task gives stamina.
struct PhysicPowerTimeInfo {
    int id = 0, begin = 0, end = 0;
};

// Activities, tasks and tutorial.
struct ActivitySettings : virtual SettingGroup {
    SETTING(int, sevenDayRankActivityPeriod);
    SETTING(int, sevenDayRankRemainDay);
    SETTING(int, barTaskInitCount, 5);               // most tasks at once
    SETTING(int, barTaskRefreshMoneyCost, 100);      // diamonds
    SETTING(int, operateEventRankMinScore_2001, 1);  // least amount that ranks
    SETTING(int, operateEventRankMinScore_2002, 1);
    SETTING(int, pandoraBoxSwitch, 1);
    // Written out because the key and the field have different names. The field passes its own
    // address while it is still being initialised, so its value can't be relied on until Setting
    // has returned.
    int treasurehuntIntegral =
        Setting("treasurehunt_integral", &treasurehuntIntegral, 0, 10);  // score of one draw
    int treasurehunt2Integral =
        Setting("treasurehunt2_integral", &treasurehunt2Integral, 0, 10);  // score of one draw
    SETTING(int, hideFirstDayOnlineTab);  // days, counted from the server's first
    SETTING(float, guideHeroMoveSpeed);
    SETTING(std::vector<int>, weakGuideMainLineTask);
    SETTING(std::vector<int>, achieveWeekSendHero);
    SETTING(std::vector<int>, achieveWeekTabIcons);
    SETTING(std::vector<int>, activityPanelTabIndex);
    SETTING(std::vector<std::string>, achieveWeekTabName);
    SETTING_LIST(CostList, weekSupplementCost);
    SETTING_LIST(CostList, useMoneyRefreshBarTask);
    SETTING_LIST(CostList, timeLimitDesireCost1);
    SETTING_LIST(CostList, timeLimitDesireCost10);
    // A reference is bound once, at construction, and a copy of the struct would refer to the same
    // list as the original. Such members also leave the struct without a default assignment.
    CostList& addPrayTimesCost = SettingList<CostList>("wishCoinCost");
    SETTING_LIST(CostList, timeLimitDesireCost1_2);
    SETTING_LIST(CostList, timeLimitDesireCost10_2);
    CostList& addPrayTimesCost_2 = SettingList<CostList>("wishCoinCost_2");
    SETTING_LIST(CostList, timeLimitDesireCost1_3);
    SETTING_LIST(CostList, timeLimitDesireCost10_3);
    CostList& addPrayTimesCost_3 = SettingList<CostList>("wishCoinCost_3");
    RewardList& treasurehuntCount1 = SettingList<RewardList>("treasurehunt_count1");
    RewardList& treasurehuntCount10 = SettingList<RewardList>("treasurehunt_count10");
    RewardList& treasurehunt2Count1 = SettingList<RewardList>("treasurehunt2_count1");
    RewardList& treasurehunt2Count10 = SettingList<RewardList>("treasurehunt2_count10");
    SETTING_LIST(RewardList, openServerReward);
    // This map isn't declared through Setting. It starts empty and is filled by Read, which
    // refuses a second entry with the same id.
    std::map<int, PhysicPowerTimeInfo> dailyTaskPhysicPowerTimeConfig;  // by id
};

}  // namespace lordward
