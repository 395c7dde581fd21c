#pragma once

#include "engine/ui/widgets.h"
#include "ui/items/reward.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Something that can be bound to the player's account, and the reward for it.
class BindOffer : public Component {
  public:
    Ref<Grid> grid;
    Ref<SceneObject> bindBtn, hadBindBtn;
    Ref<Label> bindLab, boundTo;
    FIELDS(Component, grid, bindBtn, hadBindBtn, bindLab, boundTo)

    // Takes the reward's number among those for accounts, the kit's method for binding, and whether the
    // account is bound.
    void Init(int type, int method, bool (*isBound)(), const std::vector<Reward>& rewards);
    void RefreshBtn();

  private:
    void OnBind();

    int type_ = 0, method_ = 0;
    bool (*isBound_)() = nullptr;
};

// Binds the publishing kit's account, if there is a kit, and an e-mail address.
class BindRewardCtrl : public UIComponent {
  public:
    Ref<BindOffer> account, email;
    Ref<Grid> offers;
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, account, email, offers, closeBtn)

    static BindRewardCtrl* Create() { return UIComponent::Create<BindRewardCtrl>("BindRewardPanel"); }

    void OnCreate() override;

  private:
    void ShowData() override;
};

}  // namespace lordward
