// The goals of a new player's first seven days: tasks, gifts and offers for each day, and boxes that open for
// the growth points of these.
#pragma once

#include <cstdint>
#include <vector>

#include "activities/task_manager.h"
#include "config/row_index.h"
#include "foundation/system_delegate.h"
#include "player/daily_red.h"

class AchieveWeekBoxEntity;
class AchieveWeekEntity;

namespace lordward {

// The tabs of a day, each with rows of its own kind.
struct SevenAchieveType {
    enum Id : int { DailyWelFare = 1, TodayChallenge = 2, SpecialPriceGoods = 3 };
};
struct SevenAchieveTaskType {
    enum Id : int { Statistics = 1, SpecialPriceGoods = 2, DailyLoginReward = 3 };
};

class WeekGoals {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;
    using Rows = std::vector<const AchieveWeekEntity*>;
    using Tabs = RowIndex<int, Rows>;

    int GetSevenAchieveTodays() const { return static_cast<int>(days_.size()); }
    int CurAchieveWeekDay() const { return curAchieveWeekDay_; }
    // None for an unknown day.
    const Tabs* GetAchieveWeekDayDicByDay(int day) const;
    // Rewards that can be taken come first, taken ones last.
    Rows GetAchieveWeekDayTypeConfigs(int day, int type) const;
    TaskState GetSevenAchieveStateById(int id) const;

    int achieveWeekScore = 0;
    const std::vector<const AchieveWeekBoxEntity*>& GetAchieveWeekBoxList() const { return boxes_; }
    bool IsWeekBoxOpened(int id) const;
    std::int64_t GetSevenAchieveEndTimeSpan() const;

    void SendSevenAchieveMsg(int id, NetDelegate success, NetDelegate fail);
    void SendSevenAchieveBoxMsg(int id, NetDelegate success, NetDelegate fail);

    // The offers of a day are new until the player has looked at them today.
    void SetSetSevenAchieveClick(int day) { seen_.SetClick(day); }
    bool IsSevenAchieveRed() const;
    bool GetSevenAchieveDayRedByDay(int day) const;
    bool GetSevenAchieveTypeRedByType(int day, int type) const;
    // Whether the player can take a reward. A red dot for an offer alone only means something new.
    bool HasSevenAchieveReward() const;
    bool HasSevenAchieveReward(int day) const;

  protected:
    void Init();
    void Clear();
    void UpdateInfo(const JsonValue& user);
    void LoadSeen() { seen_.Load(); }
    const DailyRed& Seen() const { return seen_; }

  private:
    bool IsRed(const AchieveWeekEntity& row) const;

    RowIndex<int, Tabs> days_;
    RowIndex<int, const AchieveWeekEntity*> rows_;
    std::vector<const AchieveWeekBoxEntity*> boxes_;
    int curAchieveWeekDay_ = 0;
    std::vector<int> weekAchieveIds_, weekAchieveBoxes_;
    DailyRed seen_{"sevenAchieveTabDailyRed_"};
};

}  // namespace lordward
