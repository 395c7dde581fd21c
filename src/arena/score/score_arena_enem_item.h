#pragma once

#include "arena/opponents/team_view.h"
#include "social/players/player_head_ctrl.h"

namespace lordward {

struct ScoreArenaEnemyInfo;

// An opponent in the score arena, with a team that isn't hidden.
class ScoreArenaEnemItem : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, serverLab, scoreLab, divisionLab, swordLab;
    Ref<Sprite> divisionIcon;
    Ref<TeamView> team;
    Ref<SceneObject> lineUpBtn, battleBtn;
    FIELDS(Component, headCtrl, nameLab, serverLab, scoreLab, divisionLab, swordLab, divisionIcon, team,
           lineUpBtn, battleBtn)

    void Init(const ScoreArenaEnemyInfo& enemy, Callback<void(const ScoreArenaEnemyInfo&)> onChallenge);
};

}  // namespace lordward
