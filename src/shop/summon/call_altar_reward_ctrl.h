#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "player/sharing/social_btn_controller.h"
#include "shop/summon/call_altar_manager.h"
#include "shop/summon/call_altar_reward_cell.h"
#include "shop/summon/call_altar_scene_manager.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The results of a draw, one after the other; each hero has a moment to itself. Then buttons lead back, or
// draw again.
class CallAltarRewardCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "CallAltarRewardPanel";

    Ref<CallAltarSceneManager> scene;
    Ref<SceneObject> rewardPart, rewardParent;
    Ref<CallAltarRewardCell> cell;
    Ref<SceneObject> buttons, sureBtn, callPart, callBtn, resGo, stopPreludeAnimPart;
    Ref<Label> callBtnLab;
    Ref<SocialBtnController> socialBtnCtrl;
    FIELDS(UIComponent, scene, rewardPart, rewardParent, cell, buttons, sureBtn, callPart, callBtn, resGo,
           stopPreludeAnimPart, callBtnLab, socialBtnCtrl)

    // Draws, and shows the results in the open window, or else in a new one.
    static void Draw(int kind, int count, bool isFree);
    static void Buy(int kind, int count, const std::string& title);

    void OnCreate() override;
    void ShowData() override;

  private:
    static void Show(int kind, int count, const std::vector<DrawResult>& results);
    void Start(int kind, int count, const std::vector<DrawResult>& results);
    Routine Present(std::vector<DrawResult> results);
    Routine PlayPrelude(int quality);
    void ShowStopPart();
    void ShowRewardItem(const DrawResult& result);
    void ShowButtons();
    void OnClickCall();
    void OnClickStopAnim();

    static inline OptionalRef<CallAltarRewardCtrl> open_;

    int curDrawType_ = 0;
    int curDrawCountType_ = 0;
    int cells_ = 0;
    bool isPlayedPreludeAni_ = false;
};

}  // namespace lordward
