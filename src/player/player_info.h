// The player's own record: filled by the login, kept current by what the server pushes.
#pragma once

#include <cstdint>
#include <string>

#include "foundation/singleton_manager.h"

namespace lordward {

class JsonValue;

class PlayerInfo : public ISingletonManager<PlayerInfo> {
  public:
    std::string GpId;
    std::string Name;
    int Level = 1;
    std::int64_t CreatedTime = 0;
    int battleSword = 0;
    int vipLevel = -1;

    // Takes the login data and hands each part of it to the feature that it belongs to.
    void NetLoadInfo(const JsonValue& userJson);
};

}  // namespace lordward
