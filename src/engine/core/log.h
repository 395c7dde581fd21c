// The client's log: lines from any thread, with one listener beside the standard error stream.
#pragma once

#include <functional>
#include <string_view>

namespace lordward::Log {

enum class Level { Info, Warning, Error, Exception };

void Write(Level level, std::string_view text);

inline void Info(std::string_view text) { Write(Level::Info, text); }
inline void Warning(std::string_view text) { Write(Level::Warning, text); }
inline void Error(std::string_view text) { Write(Level::Error, text); }
inline void Exception(std::string_view text) { Write(Level::Exception, text); }

// The listener hears every line, on the thread that wrote it. An empty one ends the listening.
using Listener = std::function<void(Level, std::string_view)>;
void SetListener(Listener listener);

}  // namespace lordward::Log
