#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Binds the account of a network to the player's own, or changes to another one.
class OverseasBindCtrl : public UIComponent {
  public:
    Ref<Sprite> headIcon, headFrame;
    Ref<Label> nameLab, levelLab, serverLab, fbLab, googleLab;
    Ref<SceneObject> fbBtn, googleBtn, switchBtn, closeBtn;
    Ref<Grid> grid;
    FIELDS(UIComponent, headIcon, headFrame, nameLab, levelLab, serverLab, fbLab, googleLab, fbBtn, googleBtn,
           switchBtn, closeBtn, grid)

    // Creates the panel with the button to change the account, or without it.
    static OverseasBindCtrl* Create(bool hadSwitch);

    void OnCreate() override;

  private:
    void ShowPlayer();
    void ShowOffer(int type, SceneObject& button, Label& label, const char* network);
    void LogIn(int type);
    static void OnSwitch();
};

// Shows the reward for binding, and gives it to the player.
class OverseasBindRewardCtrl : public UIComponent {
  public:
    Ref<SceneObject> warnObj, bindBtn, closeBtn, bg;
    Ref<Label> bindLab;
    Ref<Grid> grid;
    FIELDS(UIComponent, warnObj, bindBtn, closeBtn, bg, bindLab, grid)

    static void Create() { UIComponent::Create<OverseasBindRewardCtrl>("OverseasBindRewardPanel"); }

    void OnCreate() override;

  private:
    void OnBind();
};

}  // namespace lordward
