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
    // Whole Unix seconds.
    std::int64_t GetCurrentTime() const { return static_cast<std::int64_t>(curTime_); }
    void SetCurrentTime(std::int64_t seconds) { curTime_ = static_cast<double>(TimeUtility::Dated(seconds)); }

    // The server's offset from UTC in whole hours; FoundationHooks::unknownTimeZone until it has told that.
    int TimeZone() const { return timeZone_; }

    // What the clock on the server's wall shows; the device's, while the server's zone is unknown.
    DateTime GetNetTimeDate() const { return TimeUtility::ConvertIntDateTime(GetCurrentTime()); }
    // The start of the server's day that holds a time.
    std::int64_t GetSPTZero(std::int64_t seconds) const { return TimeUtility::GetSomeDayUnix(seconds); }

    // From now on the end of the server's day asks for the new one. Called when the player's next reset time
    // has arrived.
    void StartRefreshTime() { isRefresh_ = true; }
    // At a logout: nobody is there whose day could begin.
    void StopRefreshTime() { isRefresh_ = false; }

    // What the time push carries besides the time, such as "pp" or "promotion": each feature registers for
    // its own keys and gets their value whenever one arrives.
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
    std::int64_t askedReset_ = 0;  // the reset time that was asked about, until it lies ahead again
};

}  // namespace lordward
