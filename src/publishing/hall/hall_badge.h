#pragma once

#include "engine/ui/widgets.h"
#include "publishing/hall/qq_game_mgr.h"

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
class HallJoinButton : public Component {
  public:
    Ref<Label> blueLab;
    FIELDS(Component, blueLab)

    void OnCreate() override;

  private:
    void Refresh();
};

}  // namespace lordward
