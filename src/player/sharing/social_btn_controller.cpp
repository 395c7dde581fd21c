/*
 * Starts a share at a click and locks the button until the share is over. OnFeed sets the limit,
 * which hides the button and tells the callback; OpenShare then opens the sharing window with a
 * hero or with a photo of the screen. The window's closing callback lifts the limit again.
 */
#include "player/sharing/social_btn_controller.h"

#include "config/global_config.h"
#include "engine/core/guard.h"
#include "heroes/hero_manager.h"
#include "net/platform_meta_data.h"
#include "net/session_manager.h"
#include "player/sharing/social_share_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SocialBtnController);

namespace {

// Sharing is off while a store reviews the game.
bool IsSharingOn() {
    const bool isAllowed =
        !SessionManager::GetInstance().IsForQA() || PlatformMetaData::Instance().isDebugMode;
    return isAllowed && GlobalConfig::Instance().socialShareState > 0;
}

}  // namespace

void SocialBtnController::OnCreate() {
    Owner()->SetActive(IsSharingOn());
    BindClick(shareBtn, Bind<&SocialBtnController::OnFeed>(this));
}

void SocialBtnController::OnFeed() {
    if (isSharing_) return;
    // The limit comes before OpenShare, so that the hidden buttons are gone when the screen is
    // photographed.
    SetLimit(true);
    // If the sharing window can't be opened, the hidden buttons come back.
    if (!Guard("share", [this] { OpenShare(); })) SetLimit(false);
}

void SocialBtnController::OpenShare() {
    const auto onClosed = Bind(this, [this] { SetLimit(false); });
    if (heroID_ < 1) return SocialShareCtrl::OnCreate(Photo::Take(), onClosed);
    const HeroEntity* hero = HeroManager::Instance().GetHeroConfigById(heroID_);
    // For a hero without config no window opens that could call onClosed, so the limit is lifted
    // here.
    hero ? SocialShareCtrl::OnCreateWithHero(*hero, onClosed) : SetLimit(false);
}

void SocialBtnController::SetLimit(bool isSharing) {
    isSharing_ = isSharing;
    SetShareBtn(!isSharing);
    callback_(isSharing);
}

}  // namespace lordward
