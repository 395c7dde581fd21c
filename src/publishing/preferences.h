// A few texts that the device remembers for the publishing editions, by key.
#pragma once

#include <string>

namespace lordward {

class Preferences {
  public:
    // The text of a key; empty when none is kept.
    static std::string Get(const std::string& key);
    static void Set(const std::string& key, const std::string& value);
};

}  // namespace lordward
