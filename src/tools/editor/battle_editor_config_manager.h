#pragma once

#include "foundation/json_value.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

namespace lordward {

// Loads the tables of the game for an editor, without an account: it asks the balancer for the game servers,
// chooses one, and loads its tables.
class BattleEditorConfigManager : public ISingletonManager<BattleEditorConfigManager> {
  public:
    // Calls back once every manager has its tables; at once when they are loaded already.
    void Init(SystemDelegate::VoidDelegate onLoaded);
    // The tables are loaded: the designers' records replace their rows, and the editor goes on.
    void OnModulesLoaded();

  private:
    void GetServerList();
    void GetServerSuccess(const JsonValue& reply);

    SystemDelegate::VoidDelegate onLoaded_;
};

}  // namespace lordward
