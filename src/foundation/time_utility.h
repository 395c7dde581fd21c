// Server times as texts and dates, and questions about daily opening hours. "Now" is the server's clock, and
// dates are read on the server's wall clock; the device's own zone serves until the server's is known.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/date_time.h"

namespace lordward {

enum class enuTimeFormat { Second, Minute, Hour, Day };

class TimeUtility {
  public:
    static constexpr std::int64_t hour = 3600, day = 24 * hour;  // in seconds

    // Start hour and minute, end hour and minute, on the same day.
    using Window = std::vector<int>;
    // Windows of one day, the earliest first.
    using Schedule = std::vector<Window>;
    // One number for each day from Monday to Sunday: more than 0 on the days when the windows open. An empty
    // list means every day.
    using OpenDays = std::vector<int>;

    // Servers tell "never" by times near the end of 64 bits. Such a time becomes the last day that has a
    // date.
    static std::int64_t Dated(std::int64_t time);
    // A time some seconds after another one.
    static std::int64_t Later(std::int64_t time, std::int64_t seconds) { return Dated(time) + seconds; }

    static DateTime ConvertIntDateTime(std::int64_t seconds);
    // The server time, in seconds, at which the server's wall clock shows this date.
    static std::int64_t GetTime(const DateTime& date);
    // The start of today, and of the day that a time belongs to.
    static std::int64_t GetCurrentDayUnix();
    static std::int64_t GetSomeDayUnix(std::int64_t seconds);
    // The start of a time's day, plus a number of hours, minutes or seconds.
    static std::int64_t GetSpecificTime(std::int64_t time, int timeClock, enuTimeFormat timeFormat);
    // From "2024-05-01 12:30:00", "2024-05-01" or "20240501123000"; an unreadable text gives the present time
    // and a log line.
    static DateTime GetDateByString(std::string_view text);
    static bool IsSameDay(std::int64_t a, std::int64_t b);
    // Weeks begin on Monday.
    static bool IsSameWeek(std::int64_t a, std::int64_t b);

    // "01:02:05"
    static std::string ConvertTimeFromTimeSpan(std::int64_t seconds);
    // "2 d 01:02:05"
    static std::string GetDaysAndClock(std::int64_t seconds);
    // "62:05"
    static std::string ConvertTimeFromTimeSpan2(std::int64_t seconds);
    // "05.01 12:00-05.08 12:00"
    static std::string GetFromToString(std::int64_t beginTime, std::int64_t endTime);
    // The present time as "2024-05-01 12:30:00".
    static std::string GetTimeFormat();

    // How long ago a time is, in its largest unit.
    static std::string GetTimeShortText(std::int64_t createTime);
    static std::string GetTimeShortText2(std::int64_t createTime);
    static std::string GetTimeInfoText(std::int64_t createTime, std::int64_t curTime);
    static std::string GetTimeInfoTextOffLine(std::int64_t createTime, std::int64_t curTime, bool onlyTime);
    // A duration in all its units: from days down, and from hours down.
    static std::string GetTimeText(std::int64_t leftTime);
    static std::string GetTimeHMS(std::int64_t time);
    // A duration in its largest unit, which is hours at the most.
    static std::string GetTimeSingle(std::int64_t time);

    // The next open day of the week after curDay, in this week or the next; 0 when there is none. With curDay
    // 0, the first one from today to Sunday.
    static int GetNextWeek(const OpenDays& dayList, int curDay);
    // When an open window closes, or a closed one opens next; 0 when no day from today to Sunday is open.
    static std::int64_t GetEffectiveTime(const Window& window, const OpenDays& dayList);
    // The seconds until that moment, for the first window that is open or still to come; not positive when
    // the moment isn't known.
    static std::int64_t GetEffectiveTime(const Schedule& schedule, const OpenDays& dayList);
    static bool IsOpenTime(const Window& window, const OpenDays& dayList);
    static bool IsOpenTime(const Schedule& schedule, const OpenDays& dayList);
    // Whether the window is open, or opens today within some seconds.
    static bool IsDisTime(const Window& window, std::int64_t disTime, const OpenDays& dayList);
    static bool IsDisTime(const Schedule& schedule, std::int64_t disTime, const OpenDays& dayList);
    // The time until today's start: "01:00:00" and "60:00".
    static std::string GetDisTime(const Window& window);
    static std::string GetDisTime_1(const Window& window);
};

}  // namespace lordward
