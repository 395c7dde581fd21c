#pragma once

#include <string>

#include "foundation/json_value.h"

namespace lordward {

// A text that the server sends in one language.
struct LanguageInfo {
    std::string Land;
    std::string Value;

    explicit LanguageInfo(const JsonValue& json)
        : Land(json.Get("land").GetString()), Value(json.Get("value").GetString()) {}
};

}  // namespace lordward
