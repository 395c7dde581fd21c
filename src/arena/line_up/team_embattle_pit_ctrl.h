#pragma once

#include "campaign/line_up/line_up_pit.h"

namespace lordward {

// A place of a line-up that some plays keep closed.
class TeamEmbattlePitCtrl : public LineUpPit {
  public:
    Ref<Sprite> bgIcon;
    Ref<SceneObject> lock;
    OptionalRef<Label> campLab;
    FIELDS(LineUpPit, bgIcon, lock, campLab)

    void SetPitStatus(bool isClose);
};

// A hero who can still be chosen. While the hero is pulled away, the cell marks the old place.
class TeamHeroCell : public Component {
  public:
    Ref<LineUpHero> hero;
    Ref<Label> campLab;
    FIELDS(Component, hero, campLab)
};

}  // namespace lordward
