#pragma once

#include "arena/rooms/team_array_base_ctrl.h"

namespace lordward {

// All members of a team copy put their heroes into one line-up.
class TeamArrayCopyCtrl : public TeamArrayBaseCtrl {
  public:
    static constexpr const char* PATH = "TeamCopyArrayPanel";

    Ref<Label> sword, allowBattleNum;
    std::vector<Ref<TeamArrayHeroItemCtrl>> teamEmbattlePitList;
    FIELDS(TeamArrayBaseCtrl, sword, allowBattleNum, teamEmbattlePitList)

    static void Create(int playId);

  protected:
    void ShowTeams() override;
    void ShowPhase(const MyTeamInfo& room) override;
    int HeroLimit() const override;
    bool IsTaken(int place) const override;

  private:
    std::int64_t begin_ = 0;  // when the time began to run
};

}  // namespace lordward
