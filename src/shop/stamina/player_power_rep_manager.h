// The stamina store: while the player can't hold more stamina, it keeps a part of what would grow back. The
// server fills the store, and sends how much is in it.
#pragma once

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class ChargingStationLevelEntity;

namespace lordward {

class JsonValue;

class PlayerPowerRepManager : public ISingletonManager<PlayerPowerRepManager>, public IBaseManager {
  public:
    int CurPowerPerLevel = 0;  // the store's level; 0 until the player first raises it
    int CurPowerMemory = 0;    // the stamina in the store

    void Init() override;
    void Clear() override;

    void UpdatePowerInfo(const JsonValue& info);

    // None for an unknown level.
    const ChargingStationLevelEntity* GetPowerInfoByLevel(int level) const { return levels_.Get(level); }
    const ChargingStationLevelEntity* NextLevel() const { return GetPowerInfoByLevel(CurPowerPerLevel + 1); }
    // How much stamina the store holds. At level 0 it is as much as at level 1.
    int Capacity() const;
    // Which part of the stamina that the player can't hold the store keeps, in tenths.
    int Rate() const;

  private:
    RowIndex<int, const ChargingStationLevelEntity*> levels_;
};

}  // namespace lordward
