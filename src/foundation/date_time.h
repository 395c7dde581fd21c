// A date and time of day, as a wall clock shows them.
#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace lordward {

struct DateTime {
    int year = 1970;
    int month = 1;
    int day = 1;
    int hour = 0;
    int minute = 0;
    int second = 0;
    int millisecond = 0;

    // The time since 1970-01-01 00:00:00 on the same clock.
    static DateTime FromMilliseconds(std::int64_t milliseconds);
    static DateTime FromSeconds(std::int64_t seconds) { return FromMilliseconds(seconds * 1000); }
    std::int64_t Seconds() const;

    // Reads "2024-05-01 12:30:00", with or without the time of day or its seconds, or "20240501123000".
    static std::optional<DateTime> Parse(std::string_view text);

    // Monday is 1, Sunday 7.
    int DayOfWeek() const;

    // The date as a text, by a pattern such as "yyyy.MM.dd HH:mm:ss".
    std::string Text(std::string_view pattern) const;

    auto operator<=>(const DateTime&) const = default;
};

}  // namespace lordward
