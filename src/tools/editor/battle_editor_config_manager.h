#pragma once

#include "foundation/json_value.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

namespace lordward {

// Brings an editor the tables of the game, without an account: it asks the balancer for the game servers,
// takes one, and loads what that one has.
class BattleEditorConfigManager : public ISingletonManager<BattleEditorConfigManager> {
  public:
    // Calls back once every manager has its tables; at once where they are there already.
    void Init(SystemDelegate::VoidDelegate onLoaded);
    // They are there now: the editor goes on, and its data take their place over the tables.
    void OnModulesLoaded();

  private:
    void GetServerList();
    void GetServerSuccess(const JsonValue& reply);

    SystemDelegate::VoidDelegate onLoaded_;
};

}  // namespace lordward
