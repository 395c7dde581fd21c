/*
 * Holds the battle from the moment the window is created, fits its buttons to the kind of battle,
 * and ends the pause by going on, starting again, leaving or deciding the fight. The handlers that
 * close the window check IsClosed first, so a second click while it is closing does nothing.
 */
#include "battle/ui/window/setting_wnd.h"

#include "battle/battle_manager.h"
#include "battle/modes/battle_mode.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/ui/window/fight_wnd.h"
#include "engine/core/handlers.h"
#include "net/ask.h"

namespace lordward {

REGISTER_COMPONENT(SettingWnd);
REGISTER_HANDLER(SettingWnd, OnStopGame);
REGISTER_HANDLER(SettingWnd, OnResetGame);
REGISTER_HANDLER(SettingWnd, OnQuitBattleGame);
REGISTER_HANDLER(SettingWnd, OnMonseter);
REGISTER_HANDLER(SettingWnd, OnVictory);
REGISTER_HANDLER(SettingWnd, OnDefeated);

void SettingWnd::OnCreate() {
    UIComponent::OnCreate();
    hold_.Take();
}

void SettingWnd::OnStart() {
    resetBtn->SetActive(ModeView::Current().CanStartAgain());
    monseterBtn->SetActive(BattleMode::Current().EndsWithMonsters());  // others draw their monsters
    paidLab->SetText(ModeView::Current().LossTip());
    grid->Reposition();
}

void SettingWnd::OnStopGame() {
    if (!IsClosed()) End();
}

void SettingWnd::OnResetGame() {
    if (IsClosed() || !ModeView::Current().MayRepeat()) return;
    CloseImmediately();
    FightWnd::Close();
    BattleManager::Instance().OnResetGame();
}

void SettingWnd::OnQuitBattleGame() {
    if (IsClosed()) return;
    CloseImmediately();
    // Leaving is the battle window's own work, so it is skipped if that window isn't open.
    if (const auto& window = FightWnd::Instance()) window->OnBack();
}

void SettingWnd::OnMonseter() { BattleManager::Instance().ShowMonster(); }

void SettingWnd::SetBattleEnd(bool win) {
    const auto request = ModeView::Current().Verdict(win);
    // Without a request for this kind of battle, nothing is sent and the pause stays open.
    if (IsClosed() || !request) return;
    Ask(request->code, request->fields,
        Bind<&AgentManager::OnFightOver>(BattleManager::Instance().agentManager.get()));
    // The window doesn't wait for the reply, which goes to the agent manager.
    End();
}

}  // namespace lordward
