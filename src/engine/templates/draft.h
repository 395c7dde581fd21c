// A first template for a component.
#pragma once

#include <string>

namespace lordward {

// With an object of the right kind for each of its fields. Throws std::runtime_error for an unknown
// component.
std::string DraftTemplate(const std::string& component);

}  // namespace lordward
