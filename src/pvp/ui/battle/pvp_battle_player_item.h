#pragma once

#include "engine/ui/widgets.h"
#include "social/players/player_head_ctrl.h"

namespace lordward {

struct PvpBattleCampPlayerInfo;

// One of a side's players: still to fight, fighting, or done.
class PvpBattlePlayerItem : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Sprite> ground;
    Ref<Label> nameLab, stateLab;
    Ref<SceneObject> deadObj, winObj;
    FIELDS(Component, headCtrl, ground, nameLab, stateLab, deadObj, winObj)

    void Init(const PvpBattleCampPlayerInfo& info, int curBattleIndex);

  private:
    enum class State { Normal, Prepare, InBattle, Dead, Win };
    static State StateOf(const PvpBattleCampPlayerInfo& info, int curBattleIndex);
    void Show(State state, bool isAttacker);
};

// All players of a side. The fighting one comes first, players who have fought come last.
class PvpPlayerRow : public Component {
  public:
    Ref<Grid> grid;
    Ref<SceneObject> iconItem;
    bool isReversed = false;  // the first one stands at the right end
    FIELDS(Component, grid, iconItem, isReversed)

    void Init(const std::vector<PvpBattleCampPlayerInfo>& players, int curBattleIndex);
};

}  // namespace lordward
