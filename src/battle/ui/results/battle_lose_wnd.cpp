/*
 * Shows a defeat and offers ways to grow stronger. Each advice button passes its function to
 * QuitFor, which leaves the battle through the BattleEndWnd above this component and then opens
 * the function. The quit button goes through the same host, so this component has to sit below a
 * BattleEndWnd.
 */
#include "battle/ui/results/battle_lose_wnd.h"

#include "battle/ui/modes/mode_view.h"
#include "battle/ui/results/battle_end_wnd.h"
#include "engine/core/handlers.h"
#include "foundation/json_value.h"
#include "items/knapsack_type.h"
#include "player/player_manager.h"
#include "ui/items/item_cell.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(BattleLoseWnd);
REGISTER_HANDLER(BattleLoseWnd, OnQuitGame);
REGISTER_HANDLER(BattleLoseWnd, OnRecruitFriend);
REGISTER_HANDLER(BattleLoseWnd, OnIntensifyEquip);
REGISTER_HANDLER(BattleLoseWnd, OnIntensifyTalent);
REGISTER_HANDLER(BattleLoseWnd, OnRolePromote);

void BattleLoseWnd::Init(const JsonValue& data) {
    const ModeView& mode = ModeView::Current();
    quitLab->SetTextKey(mode.MustRepeat() ? "restart" : "quit_battle");
    intensifyTalentBtn->SetActive(PlayerManager::Instance().MainHeroHaveRed());
    // Both are needed: a coin entry in the data and a mode that collects. The amount shown is the
    // coin entry, not the collected total.
    const bool hasGold = data.HasKey("coin") && mode.CollectedTotal(data);
    trialGoldContainer->SetActive(hasGold);
    if (hasGold)
        ItemCell::Create(trialGoldContainer.Get(), KnapsackType::Coin, data.Get("coin").GetInt(), 0.75f);
}

void BattleLoseWnd::OnQuitGame() {
    auto* host = Owner()->GetAbove<BattleEndWnd>();
    // The button follows the same condition as its label in Init, so "restart" does restart.
    ModeView::Current().MustRepeat() ? host->RestartGame() : host->QuitGame();
}

// The advice leaves the battle instead of starting it again: a new battle would close the window to which the
// advice leads.
void BattleLoseWnd::QuitFor(int function) {
    // If the function can't be opened, the player stays at the result and the battle isn't left.
    if (!GotoFucManager::Instance().OpenFunction(function, true)) return;
    // The battle is left before the function opens. GoTo is static and so needs nothing of this
    // window, which QuitGame has closed by then.
    Owner()->GetAbove<BattleEndWnd>()->QuitGame();
    GoTo(function);
}

// While the main screen still loads, the function waits for it.
void BattleLoseWnd::GoTo(int function) {
    GotoFucManager& ways = GotoFucManager::Instance();
    if (KXSceneManager::GetInstance().IsLoadingScene()) return ways.SetOpenPanel({{function}});
    ways.GotoFunctionOfId(function);
}

void BattleLoseWnd::OnRecruitFriend() { QuitFor(WndType::SummonAltar); }
void BattleLoseWnd::OnIntensifyEquip() { QuitFor(WndType::Smithy); }
void BattleLoseWnd::OnIntensifyTalent() { QuitFor(WndType::Suzerain); }
void BattleLoseWnd::OnRolePromote() { QuitFor(WndType::HeroList); }

}  // namespace lordward
