// Shows one template by itself, and reads it again whenever its files change.
#pragma once

#include <string>

namespace lordward {

class Showcase {
  public:
    // Throws std::runtime_error when there is no such template.
    static void Open(const std::string& name);
};

}  // namespace lordward
