/*
 * Copies the values for activities, tasks and tutorial from a SettingValues into the fields of
 * ActivitySettings. Nearly all fields are assigned on each Read, whatever they held before. The
 * stamina hours are the exception: they are rebuilt from a list of JSON objects, and only when
 * their key is present.
 */
#include "config/settings/activity_settings.h"

#include "base_entity.pb.h"
#include "config/settings/setting_values.h"
#include "engine/core/checked.h"

namespace lordward {

void ActivitySettings::Read(const SettingValues& values) {
    sevenDayRankActivityPeriod = values.GetGameIntByKey("sevenDayRankActivityPeriod");
    sevenDayRankRemainDay = values.GetGameIntByKey("sevenDayRankRemainDay");
    // The second argument equals the field's starting value in the header, 5 here and 100 in the
    // next line, so the two places have to be changed together.
    barTaskInitCount = values.GetGameIntByKey("barTaskInitCount", 5);
    barTaskRefreshMoneyCost = values.GetGameIntByKey("barTaskRefreshMoneyCost", 100);
    operateEventRankMinScore_2001 = values.GetGameIntByKey("operateEventRankMinScore_2001", 1);
    operateEventRankMinScore_2002 = values.GetGameIntByKey("operateEventRankMinScore_2002", 1);
    // The field's present value is passed instead of a fixed number: 1 at first, later whatever an
    // earlier Read left there.
    pandoraBoxSwitch = values.GetGameIntByKey("pandoraBoxSwitch", pandoraBoxSwitch);
    treasurehuntIntegral = values.GetGameIntByKey("treasurehunt_integral");
    treasurehunt2Integral = values.GetGameIntByKey("treasurehunt2_integral");
    hideFirstDayOnlineTab = values.GetGameIntByKey("hideFirstDayOnlineTab");
    guideHeroMoveSpeed = values.GetGameFloatByKey("guideHeroMoveSpeed");
    weakGuideMainLineTask = values.GetGameIntArrayByKey("weakGuideMainLineTask");
    achieveWeekSendHero = values.GetGameIntArrayByKey("achieveWeekSendHero");
    achieveWeekTabIcons = values.GetGameIntArrayByKey("achieveWeekTabIcons");
    activityPanelTabIndex = values.GetGameIntArrayByKey("activityPanelTabIndex");
    achieveWeekTabName = values.GetGameStringArrayByKey("achieveWeekTabName");
    weekSupplementCost = values.GetGameCostList("weekSupplementCost");
    useMoneyRefreshBarTask = values.GetGameCostList("useMoneyRefreshBarTask");
    timeLimitDesireCost1 = values.GetGameCostList("timeLimitDesireCost1");
    timeLimitDesireCost10 = values.GetGameCostList("timeLimitDesireCost10");
    // The key differs from the field's name here and for the _2 and _3 lists. The field is a
    // reference, so the assignment changes the list it refers to and doesn't bind it to another.
    addPrayTimesCost = values.GetGameCostList("wishCoinCost");
    timeLimitDesireCost1_2 = values.GetGameCostList("timeLimitDesireCost1_2");
    timeLimitDesireCost10_2 = values.GetGameCostList("timeLimitDesireCost10_2");
    addPrayTimesCost_2 = values.GetGameCostList("wishCoinCost_2");
    timeLimitDesireCost1_3 = values.GetGameCostList("timeLimitDesireCost1_3");
    timeLimitDesireCost10_3 = values.GetGameCostList("timeLimitDesireCost10_3");
    addPrayTimesCost_3 = values.GetGameCostList("wishCoinCost_3");
    treasurehuntCount1 = values.GetGameRewardList("treasurehunt_count1");
    treasurehuntCount10 = values.GetGameRewardList("treasurehunt_count10");
    treasurehunt2Count1 = values.GetGameRewardList("treasurehunt2_count1");
    treasurehunt2Count10 = values.GetGameRewardList("treasurehunt2_count10");
    openServerReward = values.GetGameRewardList("openServerReward");
    // Without the key the hours from before stay in force.
    if (values.Has("dailyTaskPhysicPowerTimeConfig")) {
        // AddOnce refuses an id that is already there, so without this a second Read would stumble
        // over the ids of the first.
        dailyTaskPhysicPowerTimeConfig.clear();
        for (const JsonValue& time : values.GetListDicByKey("dailyTaskPhysicPowerTimeConfig")) {
            const int id = time.Get("id").GetInt();
            AddOnce(dailyTaskPhysicPowerTimeConfig, id,
                    PhysicPowerTimeInfo{id, time.Get("begin").GetInt(), time.Get("end").GetInt()});
        }
    }
}

}  // namespace lordward
