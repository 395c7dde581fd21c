#pragma once

#include "engine/ui/widgets.h"
#include "guild/records/society_badge.h"

namespace lordward {

// A guild's badge. An officer who taps on the badge of his own guild can change it.
class SocietyIconCtrl : public Component {
  public:
    Ref<Sprite> icon, bgIcon;
    FIELDS(Component, icon, bgIcon)

    void Init(const SocietyBadge& badge, bool canClick = false);
    static void SetSocietyBadage(Sprite* icon, Sprite* frame, const SocietyBadge& badge);

  private:
    void onClick();

    bool canClick_ = false;
};

}  // namespace lordward
