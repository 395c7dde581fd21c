// The client's two loggers. Both write to the engine's log, from any thread, when the build asks for it.
#pragma once

#include <atomic>
#include <exception>
#include <string>
#include <string_view>

#include "foundation/text_format.h"

namespace lordward {

class Object;

// Aids of an editor. There is none here: they do nothing.
struct EditorAids {
    template <class... Args>
    static void DrawLine(const Args&...) {}
    template <class... Args>
    static void DrawRay(const Args&...) {}
    static void Break() {}
    static void ClearDeveloperConsole() {}
    static void DebugBreak() {}
};

// Follows its own switch, which start-up copies from the build record.
class QZDebug : public EditorAids {
  public:
    static inline std::atomic<bool> EnableDebug = false;

    static void Log(std::string_view context);
    static void LogWarning(std::string_view context);
    static void LogError(std::string_view context);
    // Green, red and orange.
    static void LogCG(std::string_view context);
    static void LogCR(std::string_view context);
    static void LogCB(std::string_view context);

    // With the class of an object in front: "[SessionManager] ClearSession".
    static void Log(const Object& object, std::string_view context);
    static void LogCG(const Object& object, std::string_view context);
    static void LogCR(const Object& object, std::string_view context);

    // These two don't ask the switch.
    static void LogException(const std::exception& exception);
    template <class... Args>
    static void LogFormat(std::string_view format, const Args&... args) {
        WriteAlways(FormatText(format, args...));
    }

  private:
    static void WriteAlways(std::string_view text);
};

// Follows the build record at every call.
class Debug : public EditorAids {
  public:
    static bool IsDebug();

    static void Log(std::string_view message);
    static void LogWarning(std::string_view message);
    static void LogError(std::string_view message);
    static void LogException(const std::exception& exception);
    template <class... Args>
    static void LogFormat(std::string_view format, const Args&... args) {
        if (IsDebug()) Log(FormatText(format, args...));
    }
    template <class... Args>
    static void LogWarningFormat(std::string_view format, const Args&... args) {
        if (IsDebug()) LogWarning(FormatText(format, args...));
    }
    template <class... Args>
    static void LogErrorFormat(std::string_view format, const Args&... args) {
        if (IsDebug()) LogError(FormatText(format, args...));
    }
};

}  // namespace lordward
