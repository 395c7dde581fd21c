// What the configuration asks of the layers above it. Those layers set these functions at start-up; until
// then the defaults below answer.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/routine.h"

namespace lordward {

struct HttpAnswer {
    int status = 0;  // 0: there was no answer
    std::string error;
};

// Is called with each piece of an answer's body, whatever the status.
using BodyReceiver = std::function<void(std::string_view bytes)>;

struct ConfigHooks {
    // What the build record says. A debug build keeps its files readable.
    bool (*isDebugMode)() = [] { return false; };
    bool (*isUseByteConfig)() = [] { return true; };
    // The language that the build fixes, as a system language; and whether plain "Chinese" means simplified.
    std::optional<int> (*fixedLanguage)() = [] { return std::optional<int>(); };
    bool (*isSimpleChinese)() = [] { return true; };

    // The language that the player chose before, as a suffix ("_en"); empty where the edition doesn't ask for
    // it. A saved language is still known in the next run.
    std::string (*savedLanguage)() = [] { return std::string(); };
    void (*saveLanguage)(const std::string& suffix) = [](const std::string&) {};

    // Gets a file over HTTP, with "accept" and "content-type" both "application/json; charset=UTF-8". The
    // routine ends with the answer; receiver and answer live until then. An error that the receiver raises
    // ends it, too.
    std::function<Routine(std::string address, BodyReceiver receiver, HttpAnswer& answer)> httpGet =
        [](std::string, BodyReceiver, HttpAnswer& answer) -> Routine {
        answer.error = "no network";
        co_return;
    };
};

inline ConfigHooks configHooks;

}  // namespace lordward
