#pragma once

#include "engine/ui/widgets.h"
#include "social/players/player_head_ctrl.h"

namespace lordward {

struct PvpBattleCampPlayerInfo;

// Who fights for a side: a player, a boss or a wave of monsters, as a large or small card tells it.
class PvpFighterCard : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, levelLab, swordValueLab;
    OptionalRef<SceneObject> swordIcon;
    OptionalRef<Label> leftPlayerNumLab;  // of his side, himself included
    FIELDS(Component, headCtrl, nameLab, levelLab, swordValueLab, swordIcon, leftPlayerNumLab)

    void InitPlayer(const PvpBattleCampPlayerInfo& player);
};

}  // namespace lordward
