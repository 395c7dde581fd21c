#pragma once

#include "battle/battle_hold.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The window of the pause. The game is held while it is open.
class SettingWnd : public UIComponent {
  public:
    static constexpr const char* PATH = "SettingWnd";

    Ref<Grid> grid;
    Ref<SceneObject> resetBtn, monseterBtn;
    Ref<Label> paidLab;  // the price that the player loses if he leaves or starts again
    FIELDS(UIComponent, grid, resetBtn, monseterBtn, paidLab)

    void OnStopGame();
    void OnResetGame();
    void OnQuitBattleGame();
    void OnMonseter();
    // With these, testers decide a story battle at once.
    void OnVictory() { SetBattleEnd(true); }
    void OnDefeated() { SetBattleEnd(false); }

    void OnCreate() override;
    void OnStart() override;
    void BackEnd() override { OnStopGame(); }

  private:
    void SetBattleEnd(bool win);

    BattleHold hold_;
};

}  // namespace lordward
