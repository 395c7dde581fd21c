// The result of a battle: the window of a victory or that of a defeat, and the ways out of both.
#pragma once

#include "battle/ui/results/battle_lose_wnd.h"
#include "battle/ui/results/battle_win_wnd.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class JsonValue;

class BattleEndWnd : public UIComponent {
  public:
    static constexpr const char* PATH = "BattleEndWnd";

    Ref<BattleWinWnd> winWnd;
    Ref<BattleLoseWnd> loseWnd;
    Ref<SceneObject> maskObj;              // takes the touches of the first moment
    Ref<SceneObject> likeBtn;              // leads to good line-ups
    Ref<SceneObject> embattleRecomemdObj;  // points there after a defeat
    FIELDS(UIComponent, winWnd, loseWnd, maskObj, likeBtn, embattleRecomemdObj)

    // Opens the window. The data may be none.
    static void Show(bool isWin, const JsonValue& data);

    // Where the player goes on from here.
    void QuitGame();
    void RestartGame();
    void OnNext();

    void OnLikeEmbattle();

    void OnCreate() override;
    void OnResume() override;

  private:
    void BattleEnd(bool isWin, const JsonValue& data);
    Routine Open();
    void Play();
    // With the battle window.
    void CloseAll();
};

}  // namespace lordward
