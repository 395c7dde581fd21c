#pragma once

#include <string_view>

namespace lordward {

// Private fields have an underscore at their end, their names in templates don't.
inline std::string_view PublicName(std::string_view field) {
    if (field.ends_with('_')) field.remove_suffix(1);
    return field;
}

}  // namespace lordward
