#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// Name and description of an item, shown while its cell is held down.
class FloatTipsCtr : public Component {
  public:
    Ref<Label> title, desc;
    Ref<Panel> panel;
    Ref<Sprite> bg;
    FIELDS(Component, title, desc, panel, bg)

    // Shows the tip above an object, but always inside the screen.
    static FloatTipsCtr* Create(int itemType, SceneObject* parent);
    void End() { Owner()->Destroy(); }

  private:
    void SetInfo(int itemType);
    void SetOffset();
};

}  // namespace lordward
