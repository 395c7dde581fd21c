// The gifts for signing in: on the first seven days, on each day of the week, and through the month.
#pragma once

#include <vector>

#include "config/row_index.h"
#include "foundation/system_delegate.h"

class SignInEntity;

namespace lordward {

class SignIns {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;
    using Days = RowIndex<int, const SignInEntity*>;

    const Days& GetSevenSignInDic() const { return sevenDays_; }
    const Days& GetWeeklySignInDic() const { return weekDays_; }
    const Days& GetMonthlySignin() const { return monthDays_; }

    // The first seven days, which need not follow one another.
    int SevenSignInDays() const { return signInCount7Days_; }
    bool IsSevenSignInToday() const { return recvedSignInReward7Days_ == 1; }
    bool IsActiveSevenSignIn() const { return signInCount7Days_ < 7; }
    bool IsSevenSignRedPoint() const { return IsActiveSevenSignIn() && !IsSevenSignInToday(); }
    void SendSevenSignInMsg();

    int WeekDay() const { return weekDay_; }
    bool IsSignInByWeekday(int day) const;
    bool IsTodaySignIn() const { return IsSignInByWeekday(weekDay_); }
    void SendWeeklySignInMsg(NetDelegate success, NetDelegate fail);
    void SendWeeklySignMakeInMsg(int day, NetDelegate success, NetDelegate fail);

    int monthlySigninDays = 0;
    int monthlySigninToday = 0;  // above 0 once the player has signed in today
    void SendMonthlySignIn(NetDelegate success, NetDelegate fail);

  protected:
    void Init();
    void Clear();
    void UpdateInfo(const JsonValue& user);

  private:
    Days sevenDays_, weekDays_, monthDays_;
    int signInCount7Days_ = 0, recvedSignInReward7Days_ = 0;
    int weekDay_ = 0;
    std::vector<int> weeklySignInfo_;
};

}  // namespace lordward
