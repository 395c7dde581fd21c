#pragma once

#include "engine/ui/widgets.h"

class TeamChapterEntity;

namespace lordward {

// A team copy on the wheel. The wheel has five, of which three are seen.
class TeamChapterItem : public Component {
  public:
    enum Place { Centre, Right, FarRight, FarLeft, Left };

    Ref<TextureView> bossIcon;
    Ref<Sprite> nameBg;
    Ref<Label> copyName, battleCount;
    Ref<SceneObject> lockObj, selectObj;
    FIELDS(Component, bossIcon, nameBg, copyName, battleCount, lockObj, selectObj)

    // How many copies a place lies from the centre.
    static int OffsetOf(int place);

    void SetInfo(const TeamChapterEntity& row);
    void PutTo(int place);
    // Moves to a place, and calls back on arrival.
    void MoveTo(int place, Callback<void()> onOver);

  private:
    void SetStatus(int place);

    bool isOpen_ = false;
};

}  // namespace lordward
