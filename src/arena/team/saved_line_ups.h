#pragma once

#include <map>
#include <vector>

#include "engine/core/signal.h"
#include "foundation/json_value.h"

namespace lordward {

// The line-ups that the player has saved for each play against players: a hero for each place, 0 for none.
// The attackers' and the defenders' are separate.
class SavedLineUps {
  public:
    // Takes the place of those saved for the same plays and sides.
    void SetTeamBattleFormationInfo(const JsonValue& list);

    // None when none is saved; an empty one counts as saved.
    const std::vector<int>* GetChaptersBattleFormationInfo(int playId) const;
    const std::vector<int>* GetDefendBattleFormationInfo(int playId) const;
    const std::vector<int>* GetFormation(int playId, bool isDefence) const;
    // Whether there is one. TeamEmbattleController::HasLineUp also tells the player, and lets him make one.
    bool IsEmBattle(int playId, bool isDefence = false) const { return GetFormation(playId, isDefence); }

    // Where a play has several teams, the one that opponents don't see.
    static constexpr int noTeam = -1;
    int GetHidTeamIndex(int playId) const;
    void SetHidTeamIndex(int playId, int index) { hiddenTeams_[playId] = index; }

    // The arena's defence has changed.
    Signal<> refreshTeamDel;

  protected:
    void ClearLineUps();

  private:
    void Take(const JsonValue& entry);

    std::map<int, std::vector<int>> attacks_, defences_;  // by play
    std::map<int, int> hiddenTeams_;
};

}  // namespace lordward
