// What the configuration asks of the layers above it. They fill these in at start-up; until then the defaults
// below answer.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace lordward {

class Routine;

// Takes the body of an answer piece by piece.
using BodyReceiver = std::function<void(std::string_view bytes)>;

struct HttpAnswer {
    int status = 0;  // 0: there was no answer
    std::string error;
};

struct ConfigHooks {
    // The build record. A debug build keeps its files readable.
    bool (*isDebugMode)() = [] { return false; };
    bool (*isUseByteConfig)() = [] { return true; };
    // The language that the build fixes, as a system language; and whether plain "Chinese" means simplified.
    std::optional<int> (*fixedLanguage)() = [] { return std::optional<int>(); };
    bool (*isSimpleChinese)() = [] { return true; };

    // The language that the player chose before, as a suffix ("_en"); empty where the edition doesn't ask for
    // it. Saving it lasts beyond the run.
    std::string (*savedLanguage)() = [] { return std::string(); };
    void (*saveLanguage)(const std::string& suffix) = [](const std::string&) {};

    // Gets a file over HTTP, across frames. Without a network layer nothing is fetched.
    Routine (*httpGet)(std::string address, BodyReceiver receiver, HttpAnswer& answer) = nullptr;
};

inline ConfigHooks configHooks;

}  // namespace lordward
