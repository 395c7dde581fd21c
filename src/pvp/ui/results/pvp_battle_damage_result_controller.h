#pragma once

#include <cstdint>

#include "engine/ui/widgets.h"
#include "foundation/json_value.h"
#include "social/players/player_head_ctrl.h"

namespace lordward {

// A player with the damage that his heroes have dealt. The server's data tells the rest.
struct PvpBattleResultPlayerInfo {
    explicit PvpBattleResultPlayerInfo(const JsonValue& json);

    std::string gpId, gpName;
    int icon, level, frame;
    JsonValue rewardJson;
    std::int64_t damage;
};

class PvpBattleDamageResultItem : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, levelLab, damageValueLab, contentLab;
    Ref<Sprite> ground;
    Ref<Grid> rewardGrid;
    FIELDS(Component, headCtrl, nameLab, levelLab, damageValueLab, contentLab, ground, rewardGrid)

    void Init(bool isWin, int damageRank, const PvpBattleResultPlayerInfo& info);
};

// How much damage each player has dealt, the most first: with rewards after a victory, with a kind word after
// a defeat.
class PvpBattleDamageResultController : public Component {
  public:
    Ref<SceneObject> winObj, loseObj;
    Ref<Grid> grid;
    Ref<SceneObject> damageItem;
    FIELDS(Component, winObj, loseObj, grid, damageItem)

    void Init(bool isWin, const JsonValue& players);
};

}  // namespace lordward
