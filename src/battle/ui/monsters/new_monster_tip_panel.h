#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

// Presents a monster that the player meets for the first time. The fight waits until the player has closed
// the panel.
class NewMonsterTipPanel : public Component {
  public:
    Ref<Label> monstartNameLab, hurtDesLab, skillDesLab;
    Ref<Sprite> monsterIcon;
    FIELDS(Component, monstartNameLab, hurtDesLab, skillDesLab, monsterIcon)

    // `callBack` is called when the panel closes; for an unknown monster at once.
    void Init(int monsterId, SystemDelegate::VoidDelegate callBack);
    void CloseEnd();

  private:
    SystemDelegate::VoidDelegate callBack_;
};

}  // namespace lordward
