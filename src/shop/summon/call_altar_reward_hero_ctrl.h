#pragma once

#include "engine/ui/widgets.h"
#include "player/sharing/social_btn_controller.h"
#include "shop/summon/call_altar_manager.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A hero steps out of the altar. A hero whom the player has already leaves fragments, and the window closes
// by itself.
class CallAltarRewardHeroCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "CallAltarRewardHeroPanel";

    Ref<SceneObject> maskBg, closeTipLab, modelPos, newLab, rewardItemPart;
    Ref<Sprite> rays, campIcon;
    Ref<Label> qualitySp, nameLab, titleLab, debrisDesLab;
    Ref<SocialBtnController> socialBtnCtrl;
    FIELDS(UIComponent, maskBg, closeTipLab, modelPos, newLab, rewardItemPart, rays, campIcon, qualitySp,
           nameLab, titleLab, debrisDesLab, socialBtnCtrl)

    static CallAltarRewardHeroCtrl* Create(const DrawResult& result);

    void OnCreate() override;

  private:
    void Init(const DrawResult& result);
    void ShowDebris();

    DrawResult result_;
};

}  // namespace lordward
