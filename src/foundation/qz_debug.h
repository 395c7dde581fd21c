// The client's two loggers. Both write to the engine's log, from any thread, when the build asks for it.
#pragma once

#include <atomic>
#include <exception>
#include <string>
#include <string_view>

#include "foundation/text_format.h"

namespace lordward {

class Object;

// Functions that only help in an editor. This client has none: they do nothing.
struct EditorAids {
    template <class... Args>
    static void DrawLine(const Args&...) {}
    template <class... Args>
    static void DrawRay(const Args&...) {}
    static void Break() {}
    static void ClearDeveloperConsole() {}
    static void DebugBreak() {}
};

// The logger that follows its own switch, which start-up copies from the build record.
class QZDebug : public EditorAids {
  public:
    static inline std::atomic<bool> EnableDebug = false;

    static void Log(std::string_view context);
    static void LogWarning(std::string_view context);
    static void LogError(std::string_view context);
    // These log in green, red and orange.
    static void LogCG(std::string_view context);
    static void LogCR(std::string_view context);
    static void LogCB(std::string_view context);

    // Begins the line with the class of an object: "[SessionManager] ClearSession".
    static void Log(const Object& object, std::string_view context);
    static void LogCG(const Object& object, std::string_view context);
    static void LogCR(const Object& object, std::string_view context);

    // The next two functions log whatever the switch says.
    static void LogException(const std::exception& exception);
    template <class... Args>
    static void LogFormat(std::string_view format, const Args&... args) {
        WriteAlways(FormatText(format, args...));
    }

  private:
    static void WriteAlways(std::string_view text);
};

// The logger that looks at the build record at every call.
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
