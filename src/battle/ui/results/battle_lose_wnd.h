#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/navigation/goto_fuc_manager.h"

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

    // The page on which the player can give his heroes better equipment.
    static GotoPageInfo WayToEquipment();
    // Opens a function for a player who has just left a battle.
    static void GoTo(int function, const std::vector<int>& values = {});

  private:
    void QuitFor(int function, const std::vector<int>& values = {});
};

}  // namespace lordward
