#pragma once

#include <functional>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "player/sharing/photo.h"
#include "ui/panels/ui_component.h"

class HeroEntity;

namespace lordward {

// Composes the picture that the player shares: the screen or a hero, with the player's name. The player then
// saves it, or passes it to the publishing kit.
class SocialShareCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "SocialSharePanel";

    Ref<SceneObject> baseObj, heroBaseObj, shareObj;  // the two compositions, and the result
    Ref<PhotoView> baseTex, shareTex;
    Ref<SceneObject> modelParent;
    Ref<Label> qualitySpr, nameLab, heroDesc;
    Ref<SceneObject> saveBtn, shareBtn, closeBtn;
    Ref<Grid> btnGrid;
    FIELDS(UIComponent, baseObj, heroBaseObj, shareObj, baseTex, shareTex, modelParent, qualitySpr, nameLab,
           heroDesc, saveBtn, shareBtn, closeBtn, btnGrid)

    using VoidDelegate = SystemDelegate::VoidDelegate;
    // The callback runs once the window is gone, however it was closed.
    static void OnCreate(Photo screen, VoidDelegate onClosed);
    static void OnCreateWithHero(const HeroEntity& hero, VoidDelegate onClosed);

    void OnCreate() override;
    void OnDestroy() override;

  private:
    static void Open(VoidDelegate onClosed, const std::function<void(SocialShareCtrl&)>& compose);
    void ShowHero(const HeroEntity& hero);
    void GetCapture();
    void OnSave();
    void OnShare();

    Photo screen_, picture_;
    VoidDelegate onClosed_;
};

}  // namespace lordward
