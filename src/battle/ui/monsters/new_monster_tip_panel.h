#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

// Presents a monster that the player meets for the first time. The fight waits until he has read it.
class NewMonsterTipPanel : public Component {
  public:
    Ref<Label> monstartNameLab, hurtDesLab, skillDesLab;
    Ref<Sprite> monsterIcon;
    FIELDS(Component, monstartNameLab, hurtDesLab, skillDesLab, monsterIcon)

    // At once for an unknown monster.
    void Init(int monsterId, SystemDelegate::VoidDelegate callBack);
    void CloseEnd();

  private:
    SystemDelegate::VoidDelegate callBack_;
};

}  // namespace lordward
