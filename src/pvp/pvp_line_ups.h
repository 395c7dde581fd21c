#pragma once

#include <map>
#include <vector>

#include "engine/core/signal.h"
#include "foundation/system_delegate.h"

namespace lordward {

// Line-ups that the player has saved, by team type (BattleTeamType; 3 for the magic tower): a hero for each
// place, 0 for none.
class PvpLineUps {
  public:
    void LoadTeamInfo(const JsonValue& list);
    void UpdateTeamInfo(const JsonValue& push);
    // The saved line-up; nine empty places when none is saved.
    std::vector<int> GetTeamInfoByType(int teamType) const;
    // Saves a line-up. The server sends the new line-up before it calls back.
    static void OnSaveTeamInfo(int teamType, const std::vector<int>& team,
                               SystemDelegate::NetDelegate success = nullptr,
                               SystemDelegate::NetDelegate fail = nullptr);
    // The arena's defence has changed.
    Signal<> teamDel;

  protected:
    void ClearLineUps() { teams_.clear(); }

  private:
    void Take(const JsonValue& entry);

    std::map<int, std::vector<int>> teams_;
};

}  // namespace lordward
