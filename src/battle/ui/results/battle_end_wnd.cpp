/*
 * Runs the result of a battle from its opening to the player's choice of what comes next.
 * BattleEnd switches on the window of victory or defeat and fills it, while Open waits until the
 * result lies on top before it starts sound and animation. Each way on checks that it is allowed,
 * closes both windows and then hands over to BattleManager.
 */
#include "battle/ui/results/battle_end_wnd.h"

#include "battle/battle_manager.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/ui/view_hooks.h"
#include "battle/ui/window/fight_wnd.h"
#include "engine/core/handlers.h"
#include "player/player_info.h"
#include "ui/announce.h"
#include "ui/audio/audio_manager.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(BattleEndWnd);
REGISTER_HANDLER(BattleEndWnd, QuitGame);
REGISTER_HANDLER(BattleEndWnd, RestartGame);
REGISTER_HANDLER(BattleEndWnd, OnNext);
REGISTER_HANDLER(BattleEndWnd, OnLikeEmbattle);

void BattleEndWnd::Show(bool isWin, const JsonValue& data) {
    UIComponent::Create<BattleEndWnd>(PATH)->BattleEnd(isWin, data);
}

void BattleEndWnd::OnCreate() {
    UIComponent::OnCreate();
    QZMsgDispatcher::RegisterMsg(SceneEvent::START_NEW_SCENE, Bind<&BattleEndWnd::CloseImmediately>(this));
    battleViewHooks.showKilledWildBoss();
}

void BattleEndWnd::BattleEnd(bool isWin, const JsonValue& data) {
    const auto collected = ModeView::Current().CollectedTotal(data);
    // The total is empty for a mode that collects nothing, and the battle window may be gone
    // already.
    if (collected && FightWnd::Instance()) FightWnd::Instance()->goldItem->ShowTotal(*collected);
    const bool hasAdvice = ModeView::Current().HasLineUpAdvice();
    likeBtn->SetActive(hasAdvice);
    embattleRecomemdObj->SetActive(hasAdvice && !isWin);
    // Which of the two windows is active also serves as the record of the outcome: Open and
    // QuitGame read it from there.
    winWnd->Owner()->SetActive(isWin);
    loseWnd->Owner()->SetActive(!isWin);
    // Open waits for some frames first, so the Init below is done before Play uses what it stores.
    StartRoutine(Open());
    isWin ? winWnd->Init(data) : loseWnd->Init(data);
}

// If the player has gained a level by the battle, he is told first. The fanfare and the stars come once
// nothing lies over the result.
Routine BattleEndWnd::Open() {
    for (int i = 0; i < 3; ++i) co_await ::lordward::NextFrame();
    PlayerInfo::Instance().IsDelay = false;
    GotoFucManager::Instance().DequeueFunc();
    // Touches are let through only now, after the queued functions have been started.
    maskObj->SetActive(false);
    while (UIManager::GetInstance().PeakUIComponent() != this) co_await ::lordward::NextFrame();
    const bool isWin = winWnd->Owner()->IsActive();
    AudioManager::Instance().PlayFanfare(isWin ? "battle_win" : "battle_lose");
    if (isWin) winWnd->Play();
}

void BattleEndWnd::OnLikeEmbattle() { ModeView::Current().OpenLineUpAdvice(); }

void BattleEndWnd::QuitGame() {
    // A mode that must go on blocks leaving after a victory only; after a defeat the player can
    // leave. The check of IsClosed makes a second tap harmless, here and in the other two ways on.
    if (IsClosed() || (winWnd->Owner()->IsActive() && ModeView::Current().MustGoOn())) return;
    CloseAll();
    Announce(SceneEvent::BATTLE_FINISH_ENTER);
    BattleManager::Instance().OnQuitGame();
}

void BattleEndWnd::RestartGame() {
    if (IsClosed() || !ModeView::Current().MayRepeat()) return;
    CloseAll();
    BattleManager::Instance().OnResetGame();
}

void BattleEndWnd::OnNext() {
    if (IsClosed() || !ModeView::Current().MayGoOn()) return;
    CloseAll();
    BattleManager::Instance().OnNextPassGame();
}

void BattleEndWnd::CloseAll() {
    FightWnd::Close();
    CloseImmediately();
}

}  // namespace lordward
