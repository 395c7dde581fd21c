// The managers of all features, which the login initialises one after the other and the logout empties. Their
// order is in game_module_manager.cpp.
#pragma once

#include <vector>

#include "engine/core/routine.h"
#include "foundation/base_manager.h"
#include "foundation/system_delegate.h"

namespace lordward {

class GameModuleManager {
  public:
    static GameModuleManager& GetInstance();

    // Loads one manager in each frame; the callback gets the progress in per cent. Stops at the first one
    // that fails.
    Routine LoadConfigs(SystemDelegate::IntDelegate updateCallback);
    bool IsError() const { return isError_; }

    // Empties all managers but the one with the texts: the login screen needs those.
    void Clear();

  private:
    std::vector<IBaseManager*> managerList;
    bool isError_ = false;
};

}  // namespace lordward
