/*
 * Builds a composition on the screen, photographs it and offers the result for saving or sharing.
 * Both static OnCreate functions go through Open, which stores the callback, fills one of the two
 * compositions and schedules GetCapture. GetCapture replaces the composition with the finished
 * picture, and from then on OnSave and OnShare work on picture_.
 */
#include "player/sharing/social_share_ctrl.h"

#include <filesystem>

#include "config/language_tool.h"
#include "engine/core/data_folder.h"
#include "foundation/qz_debug.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "net/platform_meta_data.h"
#include "publishing/game_platform.h"
#include "publishing/mobile_sdk.h"
#include "publishing/sdk_type.h"
#include "ui/display/game_util.h"
#include "ui/models/view_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SocialShareCtrl);

void SocialShareCtrl::Open(VoidDelegate onClosed, const std::function<void(SocialShareCtrl&)>& compose) {
    auto* window = UIComponent::Create<SocialShareCtrl>(PATH);
    window->onClosed_ = std::move(onClosed);
    // compose runs before Open returns, so the lambdas passed in may hold the caller's arguments
    // by reference.
    compose(*window);
    // Things that appear with a short animation are there by then.
    window->CallLater(Bind<&SocialShareCtrl::GetCapture>(window), 0.1f);
}

void SocialShareCtrl::OnCreate(Photo screen, VoidDelegate onClosed) {
    Open(std::move(onClosed), [&](SocialShareCtrl& window) {
        // The window has to own the photo while it is shown: the view is given a file, and that
        // file is removed together with its Photo.
        window.screen_ = std::move(screen);
        window.screen_.Show(*window.baseTex);
        window.baseObj->SetActive(true);
    });
}

void SocialShareCtrl::OnCreateWithHero(const HeroEntity& hero, VoidDelegate onClosed) {
    Open(std::move(onClosed), [&](SocialShareCtrl& window) {
        window.heroBaseObj->SetActive(true);
        window.ShowHero(hero);
    });
}

void SocialShareCtrl::OnCreate() {
    UIComponent::OnCreate();
    // All parts start hidden; compose then switches on the one it needs, so this has to come
    // first.
    for (const auto& part : {baseObj, heroBaseObj, shareObj}) part->SetActive(false);
    shareBtn->SetActive(GamePlatform::IsQZOversea());
    // Comes after the share button is switched, so that the layout can take its absence into
    // account.
    btnGrid->Reposition();
    BindClick(saveBtn, Bind<&SocialShareCtrl::OnSave>(this));
    BindClick(shareBtn, Bind<&SocialShareCtrl::OnShare>(this));
    BindClick(closeBtn, Bind<&SocialShareCtrl::End>(this));
}

void SocialShareCtrl::OnDestroy() {
    UIComponent::OnDestroy();
    onClosed_();
}

void SocialShareCtrl::ShowHero(const HeroEntity& hero) {
    const HeroManager& heroes = HeroManager::Instance();
    ViewManager::Instance().CreateUIModel(hero.ModelId(), modelParent.Get(), 1, "UI", "HeroView");
    qualitySpr->SetText(GameUtil::GetHeroQualityTxt(hero.Quality()));
    nameLab->SetText(LanguageTool::GetText(hero.Name()));
    // The number in this text is the size of the player's hero collection, not a property of the
    // hero shown.
    heroDesc->SetText(LanguageTool::GetText("social_share_hero_dialog", heroes.GetHeroInfo().size()));
}

void SocialShareCtrl::GetCapture() {
    // The active composition decides the cut: a hero keeps only the card, a screen keeps
    // everything. It has to be read, and the photo taken, before the compositions are switched off
    // below.
    picture_ = Photo::Take(heroBaseObj->IsActiveSelf());
    baseObj->SetActive(false);
    heroBaseObj->SetActive(false);
    shareObj->SetActive(true);
    picture_.Show(*shareTex);
}

void SocialShareCtrl::OnSave() {
    // Until GetCapture has run the picture is empty, so an early click does nothing.
    if (picture_.IsEmpty() || IsClosed()) return;
    std::string folder = PlatformMetaData::Instance().photoFolder;
    if (folder.empty()) folder = DataFolder::Path() + "/Photos";
    // The name is the GUID given by Photo::Take, so a saved picture doesn't replace earlier ones.
    const std::string path = folder + "/" + picture_.FileName();
    if (picture_.Save(path)) {
        QZDebug::Log("picture saved: " + path);
        WeakTipCtrl::Create(
            LanguageTool::GetText("social_save_success", std::filesystem::absolute(folder).string()));
        GamePlatform::GetInstance().SavePhoto(path);
    }
    End();
}

void SocialShareCtrl::OnShare() {
    // A fixed name: each share overwrites the file of the one before. Unlike saving, sharing
    // leaves the window open.
    const std::string path = DataFolder::Path() + "/facebook_share_img.png";
    if (picture_.IsEmpty() || !picture_.Save(path)) return;
    MobileSDK::InvokeSDKMethod(SdkType::FacebookShare, path);
}

}  // namespace lordward
