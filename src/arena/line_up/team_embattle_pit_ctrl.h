#pragma once

#include "campaign/line_up/line_up_pit.h"

namespace lordward {

// A place of a line-up that some plays keep closed.
class TeamEmbattlePitCtrl : public LineUpPit {
  public:
    Ref<Sprite> bgIcon;
    Ref<SceneObject> lock;
    FIELDS(LineUpPit, bgIcon, lock)

    void SetPitStatus(bool isClose);
};

// A hero who can still be chosen. While he is pulled away, his cell shows where he came from.
class TeamHeroCell : public Component {
  public:
    Ref<LineUpHero> hero;
    FIELDS(Component, hero)
};

}  // namespace lordward
