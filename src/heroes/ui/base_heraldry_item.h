#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

struct HeroInfo;

// A slot for a heraldry: grey until the heraldry is in it, with a red dot when it can be put in now.
class BaseHeraldryItem : public Component {
  public:
    Ref<Sprite> icon_1, icon_2;  // the stone, and the sign on it
    bool hasRedDot = true;
    FIELDS(Component, icon_1, icon_2, hasRedDot)

    // The slot counts from 1 and belongs to the hero's present step.
    void Init(int slot, const HeroInfo& hero, int heraldryId);

    int Slot() const { return slot_; }
    int HeraldryId() const { return heraldryId_; }
    // Whether the slot still waits for its heraldry.
    bool IsOpen() const { return isOpen_; }
    // Whether the player has the heraldry, or the fragments for it.
    bool CanInlay() const;

  private:
    int slot_ = 0;
    int heraldryId_ = 0;
    bool isOpen_ = false;
};

}  // namespace lordward
