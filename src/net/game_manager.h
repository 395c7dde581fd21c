// The server's clock. The server sets it; between two settings it goes on with the real time.
#pragma once

#include <cstdint>
#include <string>

#include "foundation/hooks.h"
#include "foundation/system_delegate.h"
#include "foundation/time_utility.h"
#include "net/lasting_component.h"

namespace lordward {

class GameManager : public LastingComponent<GameManager> {
  public:
    // The server's time in whole Unix seconds.
    std::int64_t GetCurrentTime() const { return static_cast<std::int64_t>(curTime_); }
    void SetCurrentTime(std::int64_t seconds) { curTime_ = static_cast<double>(TimeUtility::Dated(seconds)); }

    // The server's offset from UTC in whole hours; FoundationHooks::unknownTimeZone until the server has told
    // it.
    int TimeZone() const { return timeZone_; }

    // The date and time on the server's wall clock; on the device's, while the server's time zone is unknown.
    DateTime GetNetTimeDate() const { return TimeUtility::ConvertIntDateTime(GetCurrentTime()); }
    // The start of the server's day that holds a time.
    std::int64_t GetSPTZero(std::int64_t seconds) const { return TimeUtility::GetSomeDayUnix(seconds); }

    // From now on the client asks for the new day when the server's day ends. Called when the player's next
    // reset time has arrived.
    void StartRefreshTime() { isRefresh_ = true; }
    // Called at a logout: without a player there is no day to ask for.
    void StopRefreshTime() { isRefresh_ = false; }

    // The time push also carries other values, such as "pp" or "promotion". A feature registers a handler for
    // its key, which gets the value whenever one arrives.
    static void OnSyncValue(const std::string& key, SystemDelegate::NetDelegate handler);
    // The handler of push 50005.
    void OnSyncTime(const JsonValue& push);

    void OnCreate() override;
    void OnFrame() override;

  private:
    void OnNewDay();

    double curTime_ = 0;
    int timeZone_ = FoundationHooks::unknownTimeZone;
    bool isRefresh_ = false;
    std::int64_t askedReset_ = 0;  // the reset time that was asked about; 0 while it lies ahead
};

}  // namespace lordward
