#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// One of the three ways to sign in to the guild: what it costs, and what it brings to the member and the
// guild.
class SocietySignInItem : public Component {
  public:
    int type = 1;  // 1: free, 2: for gold, 3: for diamonds
    Ref<Label> titleLab, contributionLab, expLab, activeLab;
    Ref<Sprite> costIcon;
    Ref<Label> costLab;
    Ref<Button> signInBtn;
    FIELDS(Component, type, titleLab, contributionLab, expLab, activeLab, costIcon, costLab, signInBtn)

    void SetInfo();
    // Turns the button grey once the player has signed in as often as he may today; until then it has a red
    // dot.
    void UpdateStatus();

    void OnStart() override;

  private:
    void onButton();
    void Success();

    int contribution_ = 0;
};

}  // namespace lordward
