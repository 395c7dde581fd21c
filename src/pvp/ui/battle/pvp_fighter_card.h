#pragma once

#include "engine/ui/widgets.h"
#include "social/players/player_head_ctrl.h"

namespace lordward {

struct PvpBattleCampPlayerInfo;

// The card of a player, a boss or a wave of monsters who fights for a side, large or small.
class PvpFighterCard : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, levelLab, swordValueLab;
    OptionalRef<SceneObject> swordIcon;
    OptionalRef<Label> leftPlayerNumLab;  // players of the side, this one included
    FIELDS(Component, headCtrl, nameLab, levelLab, swordValueLab, swordIcon, leftPlayerNumLab)

    void InitPlayer(const PvpBattleCampPlayerInfo& player);
};

}  // namespace lordward
