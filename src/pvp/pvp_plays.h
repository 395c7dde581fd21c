#pragma once

#include <vector>

#include "pvp/description/insertion_map.h"

class BattleTotalFunctionEntity;
class PvpBattleFunctionEntity;

namespace lordward {

// The kinds of battles between players, by play id (PvpPlayId), in the order of their table; and when teams
// may fight them.
class PvpPlays {
  public:
    using PlayList = std::vector<const PvpBattleFunctionEntity*>;

    // None for an unknown play.
    const PvpBattleFunctionEntity* GetPvpBattleFunctionEntity(int id) const { return plays_.Get(id); }
    PlayList GetPvpBattleFunctionList() const;
    const BattleTotalFunctionEntity* GetBattleTotalFunctionEntity(int id) const { return schedules_.Get(id); }
    std::vector<const BattleTotalFunctionEntity*> GetBattleTotalFunctionEntityList() const;

    // Whether a play is open now, by the server's clock.
    static bool IsOpenNow(const BattleTotalFunctionEntity& schedule);
    // The plays that a team can fight now, if the player's level opens them.
    PlayList GetTeamPageList() const;

  protected:
    void LoadPlays();

  private:
    InsertionMap<const PvpBattleFunctionEntity*> plays_;
    InsertionMap<const BattleTotalFunctionEntity*> schedules_;
};

}  // namespace lordward
