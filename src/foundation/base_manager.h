#pragma once

namespace lordward {

// A module that the login prepares and the logout empties.
class IBaseManager {
  public:
    virtual ~IBaseManager() = default;
    // Loads the module's tables.
    virtual void Init() = 0;
    // Drops the data of the logged-in player.
    virtual void Clear() = 0;
};

}  // namespace lordward
