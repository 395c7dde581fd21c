// The activities that the server runs, by the numbers of their events (event_ids.h): festivals with a
// beginning and an end, lasting ones, and campaigns. An activity's goals tell what can be taken:
//
//     for (const ActivityGoal& goal : ActivityManager::Instance().GetGoals(eventId)) ...
#pragma once

#include <functional>
#include <vector>

#include "activities/activity_goal.h"
#include "activities/records/activity_states.h"
#include "config/row_index.h"
#include "foundation/system_delegate.h"

class LimitExchangeEntity;
class PermanentActivityEntity;
class RechargeBonusEntity;
class SingleRechargeActivityEntity;

namespace lordward {

class TimedActivities {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;
    template <class State>
    using ByEvent = RowIndex<int, State>;

    // Ask for lists of activities. The lists come as pushes before the replies.
    void Load(NetDelegate success = nullptr);
    void LoadLongTime(NetDelegate success = nullptr);
    void LoadFestival(NetDelegate success = nullptr);
    void LoadRank(int eventId);
    // Takes a step's reward.
    void GetActReward(int eventId, int gear, NetDelegate success, NetDelegate fail);

    const ByEvent<FestivalActReceiveState>& GetFestivalDic() const { return festivals_; }
    const ByEvent<ActivityReceiveState>& GetLongTimeActs() const { return longTimes_; }
    const ByEvent<OperationalActivitiesData>& GetOperationActivitiesDict() const { return operations_; }
    // The state of an event; for an unknown event a closed one, with nothing taken.
    const FestivalActReceiveState& GetFestivalAct(int eventId) const;
    void SetFinishCount(int eventId, int count);
    const ActivityReceiveState& GetLongTimeReceiveState(int eventId) const;
    // None for an unknown campaign.
    const OperationalActivitiesData* GetOperationActivities(int eventId) const;
    // Whether a festival runs now, its last second included; and whether its end is still to come.
    bool CheckFestivalActOpen(int eventId) const;
    bool IsFestivityInTime(int eventId) const;

    std::vector<ActivityGoal> GetGoals(int eventId) const;
    bool HasReward(int eventId) const;
    const std::vector<const PermanentActivityEntity*>& GetPermanentActivity(int eventId) const;
    const LimitExchangeEntity* GetLimitExchange(int id) const { return exchanges_.Get(id); }

    // The red dot of an event's tab. An exchange has one until the player has looked at it since the login.
    bool GetEventRed(int eventId) const;
    void SetSeen(int eventId);
    // Whether a tab of the activity centre has something to take.
    bool HasCentreReward() const;

    // Windows that a festival opens by itself, once after each login.
    void HandleFestival();

  protected:
    void Init();
    void Clear();
    // Whether the activity centre has an exchange that the player hasn't looked at: such a red dot only means
    // something new.
    bool HasNewExchange() const;

  private:
    bool AnyFestivalTab(const std::function<bool(int)>& isDue) const;

    using Bonuses = RowIndex<int, const RechargeBonusEntity*>;

    void LoadTables();
    void RecvInfo(const JsonValue& push);
    void RecvInfoRank(const JsonValue& push);
    void RecvFestivalInfo(const JsonValue& push);
    void UpdateFestivalInfo(const JsonValue& push);
    void RecvLongTimeInfo(const JsonValue& push);
    void SetReceived(int eventId, int gear);

    std::vector<ActivityGoal> LongTimeGoals(int eventId) const;
    std::vector<ActivityGoal> OnlineGoals() const;
    std::vector<ActivityGoal> CampaignGoals(int eventId) const;
    std::vector<ActivityGoal> BonusGoals(int eventId) const;
    std::vector<ActivityGoal> RechargeGoals() const;

    RowIndex<int, std::vector<const PermanentActivityEntity*>> permanents_;
    RowIndex<int, const LimitExchangeEntity*> exchanges_;
    RowIndex<int, const SingleRechargeActivityEntity*> recharges_;
    Bonuses bonuses_, bonuses2_;

    ByEvent<FestivalActReceiveState> festivals_;
    ByEvent<ActivityReceiveState> longTimes_;
    ByEvent<OperationalActivitiesData> operations_;
    std::vector<int> seen_;
};

}  // namespace lordward
