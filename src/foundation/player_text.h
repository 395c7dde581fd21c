// Texts that people write: names, guild names, notices, letters. JSON keeps them in their wire form, with
// escape sequences. Everything else holds them as they were written: PlayerText where they are read, WireText
// where they are sent, and nothing between.
#pragma once

#include <string>

#include "foundation/json_utility.h"

namespace lordward {

inline std::string PlayerText(const JsonValue& json) {
    // An escape sequence is read only when something follows it, and a text may end in one.
    std::string text = JsonUtility::UnEscapeJavascriptString(std::string(json.TextView()) + ' ');
    text.pop_back();
    return text;
}

// Whether a typed text holds nothing but white space.
inline bool IsBlank(std::string_view text) { return text.find_first_not_of(" \t\r\n") == text.npos; }

inline std::string WireText(std::string_view text) { return JsonUtility::EscapeJavascriptString(text); }

}  // namespace lordward
