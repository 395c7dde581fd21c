#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"

class HeroEntity;

namespace lordward {

// A hero in the list of the hero trial, with the seconds that it may still fight.
class HeroTrialIconItem : public Component {
  public:
    Ref<Sprite> icon, frame;
    Ref<SceneObject> timeObj, selectObj;
    Ref<Label> timeLab;
    FIELDS(Component, icon, frame, timeObj, selectObj, timeLab)

    void Init(const HeroEntity& hero);
    const HeroEntity& Hero() const { return *hero_; }

  private:
    RowRef<HeroEntity> hero_;
};

// One of the hero's skills, at the highest level.
class HeroTrialSkillItem : public Component {
  public:
    Ref<Sprite> icon;
    Ref<Label> nameLab, descLab;
    FIELDS(Component, icon, nameLab, descLab)

    void Init(int skillId);
};

}  // namespace lordward
