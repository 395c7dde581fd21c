#pragma once

#include <vector>

#include "arena/peak/out_game_match.h"
#include "engine/ui/widgets.h"
#include "social/players/player_head_ctrl.h"

namespace lordward {

// A player in the bracket. A player who has lost is grey.
class OutGamePlayerHeadItem : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    OptionalRef<Label> playerNameLab, areaLab;
    OptionalRef<SceneObject> light;  // marks the player himself
    OptionalRef<SceneObject> way;    // the lit line from a winner to the next match
    FIELDS(Component, headCtrl, playerNameLab, areaLab, light, way)

    enum class State { Open, Won, Lost };
    void Init(const OutGamePlayer& player, State state);
};

// A place of the bracket with its match, if there is one. A tap opens the match.
class BracketMatchItem : public Component {
  public:
    Ref<OutGamePlayerHeadItem> attack, defend;
    OptionalRef<OutGamePlayerHeadItem> winner;
    OptionalRef<SceneObject> seeTheGameBtn;
    FIELDS(Component, attack, defend, winner, seeTheGameBtn)

    void Init(const BracketMatch& match, const char* groupName);
};

// The places of a part of the bracket, round by round. A place without a match stays empty.
class BracketMatches : public Component {
  public:
    std::vector<Ref<BracketMatchItem>> matches;
    FIELDS(Component, matches)

    void Init(const std::vector<BracketMatch>& shown, const char* groupName);
    void Clear() { Init({}, ""); }
};

}  // namespace lordward
