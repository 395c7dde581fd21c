// A first template for a component.
#pragma once

#include <string>

namespace lordward {

// The template has an object of the right kind for each field of the component. Throws std::runtime_error for
// an unknown component.
std::string DraftTemplate(const std::string& component);

}  // namespace lordward
