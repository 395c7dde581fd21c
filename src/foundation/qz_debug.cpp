/*
 * Passes lines to the engine's log behind two separate gates: QZDebug reads its atomic
 * EnableDebug, Debug asks a hook. The coloured variants wrap the line in a colour tag and the
 * tagged ones put the object's class in front; both end in QZDebug::Log, which reads the switch
 * again.
 */
#include "foundation/qz_debug.h"

#include <cxxabi.h>

#include <memory>
#include <typeinfo>

#include "engine/core/log.h"
#include "engine/core/object.h"
#include "foundation/hooks.h"

namespace lordward {
namespace {

std::string Colored(const char* color, std::string_view text) {
    return FormatText("<color={0}>{1}</color>", color, text);
}

std::string Tagged(const Object& object, std::string_view text) {
    int status = 0;
    // The demangler allocates its result with malloc, so the pointer must release it with
    // std::free, not delete.
    std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(typeid(object).name(), nullptr, nullptr, &status), std::free);
    std::string_view type = status == 0 ? name.get() : "";
    // Keeps what follows the last colon: "lordward::SessionManager" gives "SessionManager".
    // Without a colon, npos + 1 wraps to 0 and the whole name stays. A failed demangling leaves
    // the brackets empty.
    return FormatText("[{0}] {1}", type.substr(type.rfind(':') + 1), text);
}

}  // namespace

void QZDebug::Log(std::string_view context) {
    // The namespace is spelled out because a plain Log would mean this class's own member function
    // here.
    if (EnableDebug) lordward::Log::Info(context);
}

void QZDebug::LogWarning(std::string_view context) {
    if (EnableDebug) lordward::Log::Warning(context);
}

void QZDebug::LogError(std::string_view context) {
    if (EnableDebug) lordward::Log::Error(context);
}

void QZDebug::LogCG(std::string_view context) {
    // Tested before Colored is called, so that no text is put together while the switch is off.
    if (EnableDebug) Log(Colored("Green", context));
}

void QZDebug::LogCR(std::string_view context) {
    if (EnableDebug) Log(Colored("#d04545", context));
}

void QZDebug::LogCB(std::string_view context) {
    if (EnableDebug) Log(Colored("#FFAD00FF", context));
}

void QZDebug::Log(const Object& object, std::string_view context) { Log(Tagged(object, context)); }
void QZDebug::LogCG(const Object& object, std::string_view context) { LogCG(Tagged(object, context)); }
void QZDebug::LogCR(const Object& object, std::string_view context) { LogCR(Tagged(object, context)); }

void QZDebug::LogException(const std::exception& exception) { lordward::Log::Exception(exception.what()); }
void QZDebug::WriteAlways(std::string_view text) { lordward::Log::Info(text); }

// The answer isn't stored, so a change takes effect with the next line.
bool Debug::IsDebug() { return hooks.isLogEnabled(); }

void Debug::Log(std::string_view message) {
    if (IsDebug()) lordward::Log::Info(message);
}

void Debug::LogWarning(std::string_view message) {
    if (IsDebug()) lordward::Log::Warning(message);
}

void Debug::LogError(std::string_view message) {
    if (IsDebug()) lordward::Log::Error(message);
}

void Debug::LogException(const std::exception& exception) {
    if (IsDebug()) lordward::Log::Exception(exception.what());
}

}  // namespace lordward
