// The result of a battle: the window of a victory or of a defeat, and the buttons that lead on from both.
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
    Ref<SceneObject> maskObj;              // takes all touches in the first moment
    Ref<SceneObject> likeBtn;              // leads to the line-ups of other players
    Ref<SceneObject> embattleRecomemdObj;  // points at likeBtn after a defeat
    FIELDS(UIComponent, winWnd, loseWnd, maskObj, likeBtn, embattleRecomemdObj)

    // Opens the window. `data` may be null.
    static void Show(bool isWin, const JsonValue& data);

    // The ways on from the result: leave, the same battle again, or the next one.
    void QuitGame();
    void RestartGame();
    void OnNext();

    void OnLikeEmbattle();

    void OnCreate() override;

  private:
    void BattleEnd(bool isWin, const JsonValue& data);
    Routine Open();
    // Closes this window and the battle window.
    void CloseAll();
};

}  // namespace lordward
