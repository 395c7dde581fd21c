/*
 * Converts between a count of time since 1970, the separate parts of a date, and text. Both
 * directions of the count go through the calendar of std::chrono, with no time zone applied. Parse
 * relies on this pair: it turns the parts it read into seconds and back, and accepts them only if
 * they come back unchanged.
 */
#include "foundation/date_time.h"

#include <algorithm>
#include <charconv>
#include <chrono>

namespace lordward {
namespace {

// A day past the end of its month runs on into the next: 2024-02-30 becomes the day of 2024-03-01.
// Parse needs this to notice such dates.
std::chrono::sys_days DayOf(const DateTime& time) {
    using namespace std::chrono;
    return sys_days(year(time.year) / month(static_cast<unsigned>(time.month)) /
                    day(static_cast<unsigned>(time.day)));
}

}  // namespace

DateTime DateTime::FromMilliseconds(std::int64_t milliseconds) {
    using namespace std::chrono;
    sys_time<std::chrono::milliseconds> time{std::chrono::milliseconds(milliseconds)};
    // Rounds down, not towards zero, so that times before 1970 get the right day: -1 ms is
    // 23:59:59.999 on 1969-12-31.
    auto midnight = floor<days>(time);
    year_month_day date(midnight);
    hh_mm_ss clock(time - midnight);
    return {int(date.year()),
            static_cast<int>(unsigned(date.month())),
            static_cast<int>(unsigned(date.day())),
            static_cast<int>(clock.hours().count()),
            static_cast<int>(clock.minutes().count()),
            static_cast<int>(clock.seconds().count()),
            static_cast<int>(clock.subseconds().count())};
}

std::int64_t DateTime::Seconds() const {
    // Milliseconds are left out, so a time made from 1999 ms gives 1.
    return DayOf(*this).time_since_epoch().count() * 86400 + hour * 3600 + minute * 60 + second;
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    if (text.size() == 14 && text.find_first_not_of("0123456789") == std::string_view::npos) {
        std::string separated(text);
        // Goes from the back to the front, so that an inserted mark doesn't shift the positions
        // still to come. The result has 19 characters and can't enter this branch again.
        for (auto [position, mark] : {std::pair(12, ':'), {10, ':'}, {8, ' '}, {6, '-'}, {4, '-'}}) {
            separated.insert(separated.begin() + position, mark);
        }
        return Parse(separated);
    }
    DateTime date;
    int* parts[] = {&date.year, &date.month, &date.day, &date.hour, &date.minute, &date.second};
    constexpr std::string_view separators = "-- ::";
    const char* next = text.data();
    const char* end = next + text.size();
    std::size_t count = 0;
    while (true) {
        auto [behind, error] = std::from_chars(next, end, *parts[count]);
        if (error != std::errc()) return {};
        next = behind;
        if (next == end) break;
        // The mark at index count has to follow the part at index count. After the sixth number no
        // mark is left, so further text is refused before the index could run past the end.
        if (count == separators.size() || *next++ != separators[count++]) return {};
    }
    // count is the number of marks read: 2 is a date alone, 4 lacks the seconds, 5 is complete.
    // With 3 there is an hour without minutes, which is refused.
    bool isWhole = count == 2 || count >= 4;
    // A 30th of February would come back as another day, and so counts as no date.
    return isWhole && FromSeconds(date.Seconds()) == date ? std::optional(date) : std::nullopt;
}

int DateTime::DayOfWeek() const {
    return static_cast<int>(std::chrono::weekday(DayOf(*this)).iso_encoding());
}

std::string DateTime::Text(std::string_view pattern) const {
    const std::pair<char, int> parts[] = {{'y', year}, {'M', month},  {'d', day},
                                          {'H', hour}, {'m', minute}, {'s', second}};
    std::string text;
    for (std::size_t i = 0; i < pattern.size();) {
        // A run that reaches the end of the pattern gives npos, which min cuts to the pattern's
        // size.
        std::size_t end = std::min(pattern.find_first_not_of(pattern[i], i), pattern.size());
        std::string_view run = pattern.substr(i, end - i);
        i = end;
        auto part = std::ranges::find(parts, run[0], &std::pair<char, int>::first);
        if (part == std::end(parts)) {
            text += run;
            continue;
        }
        std::string digits = std::to_string(part->second);
        // Pads but never shortens: "MM" turns 5 into "05", while "yy" still gives "2024".
        if (digits.size() < run.size()) text.append(run.size() - digits.size(), '0');
        text += digits;
    }
    return text;
}

}  // namespace lordward
