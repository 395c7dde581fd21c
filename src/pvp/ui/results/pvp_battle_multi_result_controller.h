#pragma once

#include "engine/ui/widgets.h"
#include "pvp/description/pvp_battle_info.h"
#include "pvp/ui/battle/pvp_camp_battle_controller.h"
#include "social/players/player_head_ctrl.h"

namespace lordward {

// A player with the number of opponents that he has beaten.
class PvpBattleMultiResultIconItem : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, stateLab;
    FIELDS(Component, headCtrl, nameLab, stateLab)

    void Init(const PvpBattleCampPlayerInfo& player, int killNum);
};

// One side of a result: its players, or its guild.
class PvpResultSide : public Component {
  public:
    Ref<Grid> heroGrid;
    Ref<SceneObject> iconItem;
    Ref<PvpSocietyCard> society;
    Ref<Label> societyLeftNumLab, serverId;
    FIELDS(Component, heroGrid, iconItem, society, societyLeftNumLab, serverId)

    void Init(const PvpBattleCampInfo& camp, bool isWinner);

  private:
    void ShowPlayers(const PvpBattleCampInfo& camp);
};

// The result of a battle in which a side has several players.
class PvpBattleMultiResultController : public Component {
  public:
    Ref<PvpResultSide> winSide, loseSide;
    Ref<SceneObject> drawLab, rewardObj;
    Ref<Grid> rewardGrid;
    FIELDS(Component, winSide, loseSide, drawLab, rewardObj, rewardGrid)

    void Init(bool isAttackWin, const JsonValue& rewards);
};

}  // namespace lordward
