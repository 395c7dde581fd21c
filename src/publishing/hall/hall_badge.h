#pragma once

#include "engine/ui/widgets.h"
#include "publishing/hall/qq_game_mgr.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The marks of a member of the game hall, beside the player's name. Hidden in the other editions.
class HallBadge : public Component {
  public:
    Ref<Sprite> blueLevelSpr;
    Ref<Label> levelLab;
    Ref<SceneObject> blueStatSpr;  // for a membership by the year
    FIELDS(Component, blueLevelSpr, levelLab, blueStatSpr)

    // Tells whether there is a badge.
    bool Show(const HallMembership& membership);
    // Puts the badge at the end of a name, whose label grows with its text.
    void StandBeside(const Label& name);
};

// The button that opens the hall's sale of memberships. Hidden in the other editions.
class HallJoinButton : public PanelPart {
  public:
    Ref<Label> blueLab;
    FIELDS(PanelPart, blueLab)

    void OnCreate() override;
    void ShowData() override;
};

}  // namespace lordward
