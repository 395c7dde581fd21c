/*
 * Turns server seconds into dates, countdown texts and opening hours. Dates are made by shifting a
 * time by its zone's offset, and a day begins at that zone's midnight. The texts split a span into
 * parts and fetch their wording by key through the hooks. For opening hours, GetEffectiveTime
 * finds the next start or end of a window, and IsOpenTime and IsDisTime work out the state by
 * comparing that boundary with today's start and end.
 */
#include "foundation/time_utility.h"

#include <algorithm>
#include <ctime>

#include "engine/core/checked.h"
#include "foundation/hooks.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_utility.h"

namespace lordward {
namespace {

// Without a known server zone, the device's own zone is used, with the offset that holds at the
// given time, daylight saving included.
std::int64_t OffsetFromUtc(std::int64_t time) {
    const std::int64_t hours = hooks.serverTimeZone();
    if (hours != FoundationHooks::unknownTimeZone) return hours * 3600;
    std::tm local{};
    std::time_t seconds = time;
    localtime_r(&seconds, &local);
    return local.tm_gmtoff;
}

DateTime Now() { return TimeUtility::ConvertIntDateTime(hooks.serverTime()); }

// The parts of a time span, all with the span's sign.
struct Span {
    // 7384 seconds give 2 hours, 3 minutes and 4 seconds; each remainder drops what the larger
    // parts already hold.
    explicit Span(std::int64_t total)
        : days(total / TimeUtility::day),
          hours(total / 3600 % 24),
          minutes(total / 60 % 60),
          seconds(total % 60) {}
    std::int64_t days, hours, minutes, seconds;
};

// The text behind the key is itself a format, which receives the count.
std::string Counted(const char* key, std::int64_t count) {
    return QZUtility::Format(hooks.languageText(key), count);
}

// The text of the span's largest part that isn't zero, such as "3 days". The keys name the texts.
std::string LargestPart(const Span& span, const char* day, const char* hour, const char* minute,
                        const char* second) {
    // Smaller parts are dropped: 7384 seconds are told as 2 hours. A span of zero ends at the
    // seconds.
    if (span.days >= 1) return Counted(day, span.days);
    if (span.hours >= 1) return Counted(hour, span.hours);
    if (span.minutes >= 1) return Counted(minute, span.minutes);
    return Counted(second, span.seconds);
}

// A window is start hour, start minute, end hour, end minute. A start of 20:30 gives 73800 seconds
// after midnight.
int StartOf(const TimeUtility::Window& window) { return At(window, 0) * 3600 + At(window, 1) * 60; }
int EndOf(const TimeUtility::Window& window) { return At(window, 2) * 3600 + At(window, 3) * 60; }

// Stays at 0 once the window has started.
std::int64_t UntilStart(const TimeUtility::Window& window) {
    std::int64_t left = TimeUtility::GetCurrentDayUnix() + StartOf(window) - hooks.serverTime();
    return std::max<std::int64_t>(left, 0);
}

}  // namespace

std::int64_t TimeUtility::Dated(std::int64_t time) {
    // The start of that day, not its end, so that adding a zone's offset still stays within the
    // year 9999.
    constexpr std::int64_t last = 253402214400;  // 9999-12-31
    return std::clamp(time, -last, last);
}

DateTime TimeUtility::ConvertIntDateTime(std::int64_t seconds) {
    seconds = Dated(seconds);
    return DateTime::FromSeconds(seconds + OffsetFromUtc(seconds));
}

// With a fixed server zone, this takes off the same offset that ConvertIntDateTime added.
std::int64_t TimeUtility::GetTime(const DateTime& date) {
    return date.Seconds() - OffsetFromUtc(date.Seconds());
}

std::int64_t TimeUtility::GetCurrentDayUnix() { return GetSomeDayUnix(hooks.serverTime()); }

std::int64_t TimeUtility::GetSomeDayUnix(std::int64_t seconds) {
    DateTime date = ConvertIntDateTime(seconds);
    // The date was made from the limited time, so the clock time must be taken off the limited
    // time too.
    return Dated(seconds) - date.hour * 3600 - date.minute * 60 - date.second;
}

// Counts from the midnight of the day that holds time: 5 with the format Hour is 5 o'clock on that
// day. Formats other than Minute, Hour and Day count seconds.
std::int64_t TimeUtility::GetSpecificTime(std::int64_t time, int timeClock, enuTimeFormat timeFormat) {
    std::int64_t unit = timeFormat == enuTimeFormat::Minute ? 60
                        : timeFormat == enuTimeFormat::Hour ? hour
                        : timeFormat == enuTimeFormat::Day  ? day
                                                            : 1;
    return GetSomeDayUnix(time) + timeClock * unit;
}

DateTime TimeUtility::GetDateByString(std::string_view text) {
    // Unreadable text is logged and gives the present time, so a caller can't tell it from a real
    // date.
    if (auto date = DateTime::Parse(text)) return *date;
    QZDebug::LogCG("Time String has erro:" + std::string(text));
    return Now();
}

bool TimeUtility::IsSameDay(std::int64_t a, std::int64_t b) { return GetSomeDayUnix(a) == GetSomeDayUnix(b); }

bool TimeUtility::IsSameWeek(std::int64_t a, std::int64_t b) {
    auto monday = [](std::int64_t time) {
        DateTime date = ConvertIntDateTime(time);
        // The day's number less its weekday is the same throughout a week: day 100 with weekday 3
        // and day 102 with weekday 5 both give 97.
        return date.Seconds() / day - date.DayOfWeek();
    };
    return monday(a) == monday(b);
}

// Hours run on past a day: 90000 seconds give 25:00:00.
std::string TimeUtility::ConvertTimeFromTimeSpan(std::int64_t seconds) {
    return FormatText("{0:D2}:{1:D2}:{2:D2}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

std::string TimeUtility::GetDaysAndClock(std::int64_t seconds) {
    // Below one day there is only the clock.
    const std::string days = seconds < day ? "" : Counted("some_day", seconds / day);
    return days + ConvertTimeFromTimeSpan(seconds % day);
}

// Minutes run on past an hour: 3661 seconds give 61:01.
std::string TimeUtility::ConvertTimeFromTimeSpan2(std::int64_t seconds) {
    return FormatText("{0:D2}:{1:D2}", seconds / 60, seconds % 60);
}

std::string TimeUtility::GetFromToString(std::int64_t beginTime, std::int64_t endTime) {
    constexpr std::string_view pattern = "MM.dd HH:mm";
    return ConvertIntDateTime(beginTime).Text(pattern) + "-" + ConvertIntDateTime(endTime).Text(pattern);
}

std::string TimeUtility::GetTimeFormat() { return Now().Text("yyyy-MM-dd HH:mm:ss"); }

std::string TimeUtility::GetTimeShortText(std::int64_t createTime) {
    std::int64_t age = hooks.serverTime() - Dated(createTime);
    // A time that is now or still to come has no text.
    if (age < 1) return "";
    Span span(age);
    // Older entries stay at 30 days.
    span.days = std::min<std::int64_t>(span.days, 30);
    return LargestPart(span, "arena_time_day", "arena_time_hour", "arena_time_min", "arena_time_second");
}

std::string TimeUtility::GetTimeShortText2(std::int64_t createTime) {
    std::int64_t age = hooks.serverTime() - Dated(createTime);
    // Covers times to come as well, so the empty result of GetTimeShortText doesn't show up here.
    return age < 120 ? hooks.languageText("just_now") : GetTimeShortText(createTime);
}

std::string TimeUtility::GetTimeInfoText(std::int64_t createTime, std::int64_t curTime) {
    std::int64_t age = curTime - Dated(createTime);
    // Two texts without a count frame the range: one for less than a second, one from 100 days on.
    if (age < 1) return hooks.languageText("arena_info_time_second");
    if (age >= 100 * day) return hooks.languageText("arena_info_time_uncount");
    return LargestPart(Span(age), "arena_info_time_day", "arena_info_time_hour", "arena_info_time_min",
                       "arena_info_time_second");
}

std::string TimeUtility::GetTimeInfoTextOffLine(std::int64_t createTime, std::int64_t curTime,
                                                bool onlyTime) {
    std::int64_t age = curTime - Dated(createTime);
    // An age of zero or less is shown as one second.
    if (age < 1) return Counted("curr_online_off_second", 1);
    if (onlyTime) return LargestPart(Span(age), "some_day", "some_hour", "some_minute", "some_second");
    return LargestPart(Span(age), "curr_online_off_day", "curr_online_off_hours", "curr_online_off_minutes",
                       "curr_online_off_second");
}

// Joins the parts above zero, so a span of zero or less gives an empty text.
std::string TimeUtility::GetTimeText(std::int64_t leftTime) {
    Span span(leftTime);
    std::string text;
    if (span.days > 0) text += Counted("some_day", span.days);
    if (span.hours > 0) text += Counted("some_hour", span.hours);
    if (span.minutes > 0) text += Counted("some_minute", span.minutes);
    if (span.seconds > 0) text += Counted("some_second", span.seconds);
    return text;
}

std::string TimeUtility::GetTimeHMS(std::int64_t time) {
    std::string text;
    auto append = [&](std::int64_t count, const char* unit) {
        // Parts of zero are left out: 3605 seconds show an hour and 5 seconds, without minutes.
        if (count > 0) text += std::to_string(count) + hooks.languageText(unit);
    };
    append(time / 3600, "hour_text");
    append(time / 60 % 60, "minute_text");
    append(time % 60, "second_text");
    // The texts of units may end in a space, which only belongs between two parts.
    while (text.ends_with(' ')) text.pop_back();
    return text;
}

std::string TimeUtility::GetTimeSingle(std::int64_t time) {
    // Rounding down empties the smaller parts, which GetTimeHMS then leaves out: 7384 becomes 7200
    // and shows hours only.
    if (time >= 3600) return GetTimeHMS(time / 3600 * 3600);
    return GetTimeHMS(time >= 60 ? time / 60 * 60 : time);
}

// Looks for an open day after curDay, but not before today, up to the end of the list; then from
// day 1 to curDay. Returns 0 if neither finds one. With curDay 0 the second search is empty, so
// only today and later days of the list count.
int TimeUtility::GetNextWeek(const OpenDays& dayList, int curDay) {
    int today = Now().DayOfWeek();
    auto isOpen = [&](int day) { return At(dayList, day - 1) > 0; };
    int count = static_cast<int>(dayList.size());
    for (int day = std::max(curDay + 1, today); day <= count; ++day) {
        if (isOpen(day)) return day;
    }
    for (int day = 1; day <= std::min(curDay, count); ++day) {
        if (isOpen(day)) return day;
    }
    return 0;
}

// Gives the next boundary as a time. For a window from 20:00 to 22:00 that is open daily, 19:00
// gives today's 20:00, 21:00 gives today's 22:00 and 23:00 gives tomorrow's 20:00. The result is 0
// if the list has no open day from today on.
std::int64_t TimeUtility::GetEffectiveTime(const Window& window, const OpenDays& dayList) {
    std::int64_t now = hooks.serverTime();
    std::int64_t start = GetCurrentDayUnix() + StartOf(window);
    std::int64_t end = GetCurrentDayUnix() + EndOf(window);
    int today = Now().DayOfWeek();
    if (!dayList.empty()) {
        int openDay = GetNextWeek(dayList, 0);
        if (openDay == 0) return 0;
        // If today is open, the clock decides below.
        if (openDay > today) return start + (openDay - today) * day;
    }
    if (now < start) return start;
    if (now < end) return end;
    if (dayList.empty()) return start + day;
    int days = GetNextWeek(dayList, today) - today;
    // A day earlier in the week, or today itself, means next week: from day 5 to day 1 is -4 + 7 =
    // 3 days, and from day 5 to day 5 is 7.
    return start + (days > 0 ? days : days + 7) * day;
}

// Returns the seconds left until the boundary, not a time. The windows must be in order of the
// day, since the last one tells whether today is over and the first one starts the next open day.
std::int64_t TimeUtility::GetEffectiveTime(const Schedule& schedule, const OpenDays& dayList) {
    if (schedule.empty()) return 0;
    std::int64_t today = GetCurrentDayUnix();
    const Window& last = schedule.back();
    std::int64_t boundary = GetEffectiveTime(last, dayList);
    if (boundary > today + EndOf(last)) {
        // Today's windows are over, or today isn't an open day: the first window of the next day.
        boundary += StartOf(schedule.front()) - StartOf(last);
        return boundary - hooks.serverTime();
    }
    for (const Window& window : schedule) {
        boundary = GetEffectiveTime(window, dayList);
        // A boundary up to today's end means that this window is still ahead or is open now, so
        // later ones don't matter.
        if (boundary <= today + EndOf(window)) break;
    }
    return boundary - hooks.serverTime();
}

bool TimeUtility::IsOpenTime(const Window& window, const OpenDays& dayList) {
    // Today's end is the boundary only while the window is open; before it, after it and on closed
    // days the boundary is another one.
    return GetEffectiveTime(window, dayList) == GetCurrentDayUnix() + EndOf(window);
}

bool TimeUtility::IsOpenTime(const Schedule& schedule, const OpenDays& dayList) {
    return std::ranges::any_of(schedule, [&](const Window& window) { return IsOpenTime(window, dayList); });
}

// True while the window is open and for the last disTime seconds before it. With a start at 20:00
// and 600 seconds, that is from 19:50 until the end.
bool TimeUtility::IsDisTime(const Window& window, std::int64_t disTime, const OpenDays& dayList) {
    std::int64_t boundary = GetEffectiveTime(window, dayList);
    std::int64_t today = GetCurrentDayUnix();
    // No boundary, or one after today's end, means that nothing more opens today.
    if (boundary == 0 || boundary > today + EndOf(window)) return false;
    return boundary != today + StartOf(window) || boundary - hooks.serverTime() <= disTime;
}

bool TimeUtility::IsDisTime(const Schedule& schedule, std::int64_t disTime, const OpenDays& dayList) {
    return std::ranges::any_of(schedule,
                               [&](const Window& window) { return IsDisTime(window, disTime, dayList); });
}

std::string TimeUtility::GetDisTime(const Window& window) {
    return ConvertTimeFromTimeSpan(UntilStart(window));
}
// Without hours, so an hour and a half before the start shows 90:00.
std::string TimeUtility::GetDisTime_1(const Window& window) {
    return ConvertTimeFromTimeSpan2(UntilStart(window));
}

}  // namespace lordward
