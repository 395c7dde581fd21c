#pragma once

#include "foundation/singleton_manager.h"

namespace lordward {

// Between the tables and what designers have made of them.
class LocalDataManager : public ISingletonManager<LocalDataManager> {
  public:
    // An editor was open since the program has started. Otherwise the game plays its tables, whatever files
    // there are.
    bool hasEditor = false;

    // The managers have their tables: lays the designers' records over them, if the build record asks for it.
    void LoadBattleLocalData();
    // Makes records of all skills and effects as the tables have them now, in place of the files that there
    // are.
    bool ChangeServerDataToLocalData();
};

}  // namespace lordward
