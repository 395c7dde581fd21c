/*
 * Shows a guild's badge as two sprites, each with a picture and a colour, and opens the guild's
 * settings window on a tap if Init allowed it. The static method draws a badge on any two sprites
 * without the component.
 */
#include "guild/society_icon_ctrl.h"

#include "guild/founding/society_create_wnd.h"
#include "ui/display/game_texts.h"

namespace lordward {

REGISTER_COMPONENT(SocietyIconCtrl);

void SocietyIconCtrl::Init(const SocietyBadge& badge, bool canClick) {
    SetSocietyBadage(icon.Get(), bgIcon.Get(), badge);
    canClick_ = canClick;
    if (canClick) BindClick(bgIcon, Bind<&SocietyIconCtrl::onClick>(this));
}

void SocietyIconCtrl::SetSocietyBadage(Sprite* icon, Sprite* frame, const SocietyBadge& badge) {
    using enum GameUtil::societyLogoType;
    GameUtil::SetIcon(icon, badgeIcon, badge.icon, true);
    GameUtil::SetIcon(icon, badgeIconColor, badge.iconBg, false);
    GameUtil::SetIcon(frame, badgeFram, badge.frame, true);
    GameUtil::SetIcon(frame, badgeFramColor, badge.frameBg, false);
}

void SocietyIconCtrl::onClick() {
    // Init with false doesn't remove a click bound by an earlier Init, so the flag is tested again
    // here.
    if (canClick_) SocietyCreateWnd::Create(true);
}

}  // namespace lordward
