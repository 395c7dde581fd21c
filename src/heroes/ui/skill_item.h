#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

// A skill with its name. For a hero's skill it shows the skill that the hero really uses, whether it is
// learnt yet, and whether it is awakened.
class SkillItem : public Component {
  public:
    Ref<Sprite> icon;
    Ref<Label> name;
    OptionalRef<SceneObject> lockObj, awakeEffect;
    OptionalRef<Sprite> skillType;  // the kind of its damage
    FIELDS(Component, icon, name, lockObj, awakeEffect, skillType)

    // A tap calls back with the skill and the level to show. The kind of damage may take the place of the
    // name.
    void SetInfo(int skillId, int heroId, SystemDelegate::DoubleIntDelegate onTap = nullptr,
                 bool isOutType = false);

  private:
    void OnTap();

    int skillId_ = 0;
    int tipsLevel_ = 1;
    SystemDelegate::DoubleIntDelegate onTap_;
};

}  // namespace lordward
