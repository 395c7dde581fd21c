// Fields of components as the text of a template: "true", "12", "0.5 1", "ffd98a", names of enumerations, and
// lists with commas.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/component.h"

namespace lordward {

enum class FieldResult { Unknown, Set, Malformed, IsReference };

// Fills the field of a name; private fields go by their name without the underscore. References are left to
// the binding.
FieldResult SetField(Component& component, std::string_view name, const std::string& text);

}  // namespace lordward
