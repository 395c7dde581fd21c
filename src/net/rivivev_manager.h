// Named texts that the client shares with its servers. They are set where the start-up scene places this
// component, each as "name=value"; every request is signed with "cryptSign".
#pragma once

#include <string>
#include <vector>

#include "net/lasting_component.h"

namespace lordward {

class RivivevManager : public LastingComponent<RivivevManager> {
  public:
    std::vector<std::string> ysArray;
    FIELDS(Component, ysArray)

    // Raises an error for a name that wasn't set.
    std::string GetKey(const std::string& keyName) const;
    std::string GetCryptSign() const { return GetKey("cryptSign"); }
    std::string GetCryptKey() const { return GetKey("cryptKey"); }
};

}  // namespace lordward
