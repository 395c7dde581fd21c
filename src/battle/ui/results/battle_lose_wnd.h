#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

class JsonValue;

// A defeat, with the ways to grow stronger.
class BattleLoseWnd : public Component {
  public:
    Ref<SceneObject> trialGoldContainer;  // the gold that a lost trial brings all the same
    Ref<SceneObject> intensifyTalentBtn;
    Ref<Label> quitLab;
    FIELDS(Component, trialGoldContainer, intensifyTalentBtn, quitLab)

    // `data` may be null.
    void Init(const JsonValue& data);

    void OnQuitGame();
    void OnRecruitFriend();
    void OnIntensifyEquip();
    void OnIntensifyTalent();
    void OnRolePromote();

    // Opens a function for a player who has just left a battle.
    static void GoTo(int function);

  private:
    void QuitFor(int function);
};

}  // namespace lordward
