/*
 * Sorts the table of gifts into three indexes by day and keeps the sign-in state that arrives with
 * the user's data. The Send methods only ask the server: none of them marks a gift as taken, so
 * the getters go on giving the old state until UpdateInfo has read new data.
 */
#include "activities/sign_in/sign_ins.h"

#include <algorithm>

#include "activities/records/take.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "game_config_sign_in.pb.h"
#include "net/ask.h"
#include "net/codes/activities.h"

namespace lordward {

void SignIns::Init() {
    constexpr int weekly = 1, monthly = 3;
    for (const SignInEntity& row : LoadTable<GameConfigSignIn>().root()) {
        if (row.Type() == monthly) {
            monthDays_[row.Day()] = &row;
        } else {
            // A type other than 1 and 3 counts as a gift of the first seven days. These rows go
            // through AddOnce, while a later monthly row for the same day replaces the earlier
            // one.
            AddOnce(row.Type() == weekly ? weekDays_ : sevenDays_, row.Day(), &row);
        }
    }
}

void SignIns::Clear() {
    for (Days* days : {&sevenDays_, &weekDays_, &monthDays_}) days->clear();
}

void SignIns::UpdateInfo(const JsonValue& user) {
    Take(user, "recvedSignInReward7Days", recvedSignInReward7Days_);
    Take(user, "signInCount7Days", signInCount7Days_);
    Take(user, "weeklySignInfo", weeklySignInfo_);
    Take(user, "weekDay", weekDay_);
    Take(user, "monthlySigninDays", monthlySigninDays);
    Take(user, "monthlySigninToday", monthlySigninToday);
}

bool SignIns::IsSignInByWeekday(int day) const { return std::ranges::count(weeklySignInfo_, day) > 0; }

void SignIns::SendSevenSignInMsg() { Ask(NetProtocol::SEVEN_SIGN); }

void SignIns::SendWeeklySignInMsg(NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::WEEK_SIGN, {}, std::move(success), std::move(fail));
}

void SignIns::SendWeeklySignMakeInMsg(int day, NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::MAKE_UP_SIGN, {{"weekDay", day}}, std::move(success), std::move(fail));
}

void SignIns::SendMonthlySignIn(NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::ON_MONTHLY_SIGNIN, {}, std::move(success), std::move(fail));
}

}  // namespace lordward
