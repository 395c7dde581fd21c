#pragma once

#include <string>

#include "foundation/json_utility.h"

namespace lordward {

// A text that somebody wrote, as he wrote it: JSON keeps its escape sequences.
inline std::string PlayerText(const JsonValue& json) {
    return JsonUtility::UnEscapeJavascriptString(json.TextView());
}

}  // namespace lordward
