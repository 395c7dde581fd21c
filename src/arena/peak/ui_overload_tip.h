#pragma once

#include "arena/peak/out_game_match.h"
#include "engine/ui/widgets.h"
#include "social/players/player_head_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A champion of an earlier season.
class PeakGameOverLordItem : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> sessionLab, playerName, areaLab, worShipLab, noWorShipLab;
    Ref<SceneObject> lineUpBtn, worShip, noWorShip;
    FIELDS(Component, headCtrl, sessionLab, playerName, areaLab, worShipLab, noWorShipLab, lineUpBtn, worShip,
           noWorShip)

    void SetInfo(const OverLord& overLord, bool isLastSeason);

  private:
    void ShowReward(const OverLord& overLord);
};

// The champions of earlier seasons, except for the one whom the hall of fame shows.
class UIOverloadTip : public UIComponent {
  public:
    static constexpr const char* PATH = "overloadpanel";

    Ref<Grid> grid;
    Ref<PeakGameOverLordItem> cell;
    Ref<SceneObject> noHaveOverLoadObj, back;
    FIELDS(UIComponent, grid, cell, noHaveOverLoadObj, back)

    void OnCreate() override;
};

}  // namespace lordward
