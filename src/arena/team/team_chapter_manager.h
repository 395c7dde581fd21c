// What players do in teams: the team copies with their difficulties, the fights left in the team arenas, and
// the line-ups that the player has saved for all plays against players.
//
// The server answers each request with the player's new data before it calls back.
#pragma once

#include <map>
#include <vector>

#include "arena/rooms/team_rooms.h"
#include "arena/team/saved_line_ups.h"
#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

class TeamChapterEntity;
class TeamEmbattleEntity;

namespace lordward {

class TeamChapterManager : public ISingletonManager<TeamChapterManager>,
                           public IBaseManager,
                           public SavedLineUps,
                           public TeamRooms {
  public:
    using Difficulties = RowIndex<int, const TeamChapterEntity*>;

    void Init() override;
    void Clear() override;

    // The team copies. TeamCopyListSort puts those that are open today first.
    const std::vector<int>& GetTeamCopyList() const { return teamCopyList_; }
    void TeamCopyListSort();
    const std::vector<int>& GetDifficulty(int chapterId) const;
    const Difficulties* GetTeamChapterEntityById(int chapterId) const;
    const TeamChapterEntity* GetTeamChapterEntityByDifficulty(int chapterId, int difficulty) const;
    // The copy at a place of the list. A place beyond one end is set to the other end.
    const TeamChapterEntity* GetTeamChapterEntityBySort(int& place) const;
    // How many heroes each member brings to a team of this size.
    const TeamEmbattleEntity* GetTeamEmbattle(int playId, int playerCount) const;
    bool IsOpenTime(int chapterId) const;
    static bool IsOpenTime(const TeamChapterEntity& row);

    // How often the player has taken a copy's reward.
    void SetTeamChapterAwardCountInfo(const JsonValue& counts);
    int GetTeamChapterAwardCountInfo(int chapterId) const;
    // Whether any open copy has a reward left.
    bool IsOpenTime() const;

    // The team arenas. `isTip`: the player is told why not.
    int TeamArena3V3BattleCount = 0, TeamArena3V3BoughtCount = 0;  // today's
    int TeamArena5V5BattleCount = 0, TeamArena5V5BoughtCount = 0;
    bool IsTeamArenaOpen(int playId, bool isTip = false) const;
    bool HasCount(int playId, bool isTip = false) const;
    int FightsLeft(int playId) const;
    bool IsTeamArenaRed() const;

    // Makes a room, which comes as a push.
    static void CreateTeam(int chapterId, int difficulty);
    static void CreatePVPTeam(int playId);
    static void BuyPvpCount(int playId, int count, NetDelegate success, NetDelegate fail = nullptr);

    // While the player is choosing heroes, he isn't disturbed by invitations.
    bool isEmBattle = false;

  private:
    std::vector<int> teamCopyList_;
    std::map<int, std::vector<int>> difficulties_;
    RowIndex<int, Difficulties> chapters_;
    std::map<int, std::map<int, const TeamEmbattleEntity*>> teamSizes_;  // by play and number of players
    std::map<int, int> awardCounts_;                                     // rewards taken, by copy
};

}  // namespace lordward
