#pragma once

#include "engine/ui/widgets.h"
#include "publishing/hall/qq_game_mgr.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The marks of a member of the game hall, beside his name. Hidden in the other editions.
class HallBadge : public Component {
  public:
    Ref<Sprite> blueLevelSpr;
    Ref<Label> levelLab;
    Ref<SceneObject> blueStatSpr;  // by the year
    FIELDS(Component, blueLevelSpr, levelLab, blueStatSpr)

    void Show(const HallMembership& membership);
    // At the end of a name that grows with its text.
    void StandBeside(const Label& name);
};

// Where the hall sells its membership. Hidden in the other editions.
class HallJoinButton : public PanelPart {
  public:
    Ref<Label> blueLab;
    FIELDS(PanelPart, blueLab)

    void OnCreate() override;
    void ShowData() override;
};

}  // namespace lordward
