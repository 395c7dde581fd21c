// What the foundation asks of the layers above it. Those layers set these functions at start-up; until then
// the defaults below answer.
#pragma once

#include <cstdint>
#include <string>

namespace lordward {

struct FoundationHooks {
    // Whether the build record asks for a log.
    bool (*isLogEnabled)() = [] { return false; };

    // The server's clock in whole Unix seconds, and its offset from UTC in whole hours.
    static constexpr int unknownTimeZone = -100;
    std::int64_t (*serverTime)() = [] { return std::int64_t{0}; };
    int (*serverTimeZone)() = [] { return unknownTimeZone; };

    // The localised text of a key; the key itself when it has none.
    std::string (*languageText)(const std::string& key) = [](const std::string& key) { return key; };
};

inline FoundationHooks hooks;

}  // namespace lordward
