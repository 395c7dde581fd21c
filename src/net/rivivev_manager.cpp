#include "net/rivivev_manager.h"

#include "engine/core/checked.h"

namespace lordward {

REGISTER_COMPONENT(RivivevManager);

// When two values have the same name, the last one counts.
std::string RivivevManager::GetKey(const std::string& keyName) const {
    for (auto pair = ysArray.rbegin(); pair != ysArray.rend(); ++pair) {
        if (pair->starts_with(keyName + "=")) return pair->substr(keyName.size() + 1);
    }
    throw MissingData("no value for " + keyName);
}

}  // namespace lordward
