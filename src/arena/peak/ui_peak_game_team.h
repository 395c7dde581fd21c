#pragma once

#include <vector>

#include "arena/line_up/team_embattle_controller.h"

namespace lordward {

// The line-up for the peak game, of several teams. In the score phase one of them can be hidden from
// opponents; in the finals the opponent may have banned a hero.
class UIPeakGameTeam : public TeamEmbattleController {
  public:
    static constexpr const char* PATH = "PeakGameTeamEmbattlePanel";

    // One of each for every team.
    std::vector<Ref<Label>> teamLabs, swordArray;
    std::vector<Ref<SceneObject>> chooseHidTeamBtnList, hiddenObjs;
    FIELDS(TeamEmbattleController, teamLabs, swordArray, chooseHidTeamBtnList, hiddenObjs)

    static UIPeakGameTeam* Create(SystemDelegate::VoidDelegate saveBack, int banHeroId, bool isOutGame);

  protected:
    void SetBattleSword() override;
    void onOneEmbattle() override;
    bool MaySave() override;
    bool ClosesOnSave() const override { return true; }

  private:
    void Start(int banHeroId, bool isOutGame);
    void ChooseHidTeam(int team);
    void ShowHiddenTeam();
    void Answer(bool isTipNoHide, bool isSaved);
};

}  // namespace lordward
