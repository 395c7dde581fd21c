// The player's activities, one kind in each base class; all are asked the same way:
//
//     if (ActivityManager::Instance().IsTodaySignIn()) ...
//
// ACTIVITY_UPDATA is fired when the player has looked at something new, whose red dot then goes.
#pragma once

#include "activities/feast/growth_feast.h"
#include "activities/first_week/week_goals.h"
#include "activities/first_week/week_ranks.h"
#include "activities/online/first_day_online.h"
#include "activities/sign_in/sign_ins.h"
#include "activities/timed_activities.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

namespace lordward {

class ActivityManager : public ISingletonManager<ActivityManager>,
                        public IBaseManager,
                        public TimedActivities,
                        public SignIns,
                        public WeekGoals,
                        public WeekRanks,
                        public GrowthFeast,
                        public FirstDayOnline {
  public:
    void Init() override;
    void Clear() override;
    // Reads the login's data, and later changes.
    void UpdateInfo(const JsonValue& user);
    // Asks for all lists of activities.
    void LoadAllActivity();

    bool PromotionGiftRed() const;
    void SetPromotionSeen();
    bool IsActivityCenterRed() const { return PromotionGiftRed() || HasNewExchange() || HasCentreReward(); }
    bool IsWelfareRed() const;

  private:
    // The record of offers that the player has seen today has the promotion gifts under this number; its
    // other numbers are days.
    static constexpr int PROMOTION_GIFT = 100003;

    void LoadClicks();
    void OnNewDay();
    void OnPaid();
    void OnLevel();
};

}  // namespace lordward
