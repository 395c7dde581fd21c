#pragma once

#include <map>
#include <vector>

#include "engine/core/signal.h"
#include "foundation/json_value.h"

namespace lordward {

// The line-ups that the player has saved for each play against players: a hero for each place, 0 for none.
// Line-ups for attack and for defence are separate.
class SavedLineUps {
  public:
    // Replaces the line-ups of the plays and sides that the list names.
    void SetTeamBattleFormationInfo(const JsonValue& list);

    // The saved line-up; none when none is saved. An empty one counts as saved.
    const std::vector<int>* GetChaptersBattleFormationInfo(int playId) const;
    const std::vector<int>* GetDefendBattleFormationInfo(int playId) const;
    const std::vector<int>* GetFormation(int playId, bool isDefence) const;
    // Whether a line-up is saved. TeamEmbattleController::HasLineUp also tells the player, and lets him make
    // one.
    bool IsEmBattle(int playId, bool isDefence = false) const { return GetFormation(playId, isDefence); }

    // In plays with several teams, the team that opponents don't see.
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
