// The managers of all features, which the login initialises one after the other and the logout empties. Their
// order stands in game_module_manager.cpp.
#pragma once

#include <vector>

#include "engine/core/routine.h"
#include "foundation/base_manager.h"
#include "foundation/system_delegate.h"

namespace lordward {

class GameModuleManager {
  public:
    static GameModuleManager& GetInstance();

    // One manager in each frame; the callback hears how many percent are done. Ends at the first that fails.
    Routine LoadConfigs(SystemDelegate::IntDelegate updateCallback);
    bool IsError() const { return isError_; }

    // The texts stay: the login screen needs them.
    void Clear();

  private:
    std::vector<IBaseManager*> managerList;
    bool isError_ = false;
};

}  // namespace lordward
