#pragma once

#include "foundation/singleton_manager.h"

namespace lordward {

// Switches between the game's tables and the designers' changes to them.
class LocalDataManager : public ISingletonManager<LocalDataManager> {
  public:
    // Whether an editor was opened in this run. Otherwise the game uses its tables, whatever files exist.
    bool hasEditor = false;

    // Called when the managers have their tables: replaces rows with the designers' records, if the build
    // record asks for it.
    void LoadBattleLocalData();
    // Replaces the files with records of all skills and effects, as the tables have them now.
    bool ChangeServerDataToLocalData();
};

}  // namespace lordward
