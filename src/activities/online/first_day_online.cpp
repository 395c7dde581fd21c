/*
 * Tells which online-time gifts were taken and whether one is ready. Init, Clear and UpdateInfo
 * are protected, so a derived class has to drive them; the checks combine the table's gifts with
 * the time and gears that UpdateInfo stores.
 */
#include "activities/online/first_day_online.h"

#include <algorithm>

#include "activities/records/take.h"
#include "config/global_config.h"
#include "config/load_table.h"
#include "foundation/time_utility.h"
#include "game_config_first_day_online_reward.pb.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "net/game_manager.h"
#include "player/player_info.h"

namespace lordward {

void FirstDayOnline::Init() {
    for (const auto& row : LoadTable<GameConfigFirstDayOnlineReward>().root()) gifts_[row.Gear()] = &row;
}

void FirstDayOnline::Clear() {
    gifts_.clear();
    taken_.clear();
}

void FirstDayOnline::UpdateInfo(const JsonValue& user) {
    totalOnlineTime = JsonUtility::GetDouble(user, "totalOnlineTime", totalOnlineTime);
    Take(user, "firstDayOnlineReward", taken_);
}

bool FirstDayOnline::IsShowFirstDayOnline() const {
    const GameManager& clock = GameManager::Instance();
    // With a setting of 3 the gifts disappear two days after the time that GetSPTZero gives; with
    // 1 they disappear at that time itself.
    return clock.GetCurrentTime() <
           clock.GetSPTZero(PlayerInfo::Instance().serverPublishTime) +
               (GlobalConfig::Instance().hideFirstDayOnlineTab - 1) * TimeUtility::day;
}

bool FirstDayOnline::IsFirstDayTaken(int gear) const { return std::ranges::count(taken_, gear) > 0; }

bool FirstDayOnline::IsFirstDayOnlineRed() const {
    return IsShowFirstDayOnline() && std::ranges::any_of(gifts_, [this](const auto& gift) {
               // Both sides are cut to whole minutes: for a gift at 600 seconds, 599 seconds count
               // as 9 minutes and aren't enough, while 600 give 10.
               return !IsFirstDayTaken(gift.first) && OnlineMinutes() >= gift.second->Time() / 60;
           });
}

void FirstDayOnline::TakeFirstDayReward(int gear, NetDelegate success) {
    Ask(NetProtocol::ON_GET_OPEN_SERVER_ONLINE, {{"gear", gear}}, std::move(success));
}

}  // namespace lordward
