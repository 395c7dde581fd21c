// The stamina store: it keeps a part of what would grow back while the player can't hold more. The server
// fills it and tells what is in it.
#pragma once

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class ChargingStationLevelEntity;

namespace lordward {

class JsonValue;

class PlayerPowerRepManager : public ISingletonManager<PlayerPowerRepManager>, public IBaseManager {
  public:
    int CurPowerPerLevel = 0;  // 0 until it is raised for the first time
    int CurPowerMemory = 0;    // what is in it

    void Init() override;
    void Clear() override;

    void UpdatePowerInfo(const JsonValue& info);

    // None for a level that there isn't.
    const ChargingStationLevelEntity* GetPowerInfoByLevel(int level) const { return levels_.Get(level); }
    const ChargingStationLevelEntity* NextLevel() const { return GetPowerInfoByLevel(CurPowerPerLevel + 1); }
    // How much it holds. Before its first step that is what this step gives.
    int Capacity() const;
    // How much it keeps of what the player can't hold, in tenths.
    int Rate() const;

  private:
    RowIndex<int, const ChargingStationLevelEntity*> levels_;
};

}  // namespace lordward
