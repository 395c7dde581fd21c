/*
 * Offers two ways on, to the score arena or to the finals, and shows the closed one as a button
 * that merely explains itself. The manager's stage decides which is open. The choice is made once
 * at creation, so a change of stage ends the window instead of updating it.
 */
#include "arena/peak/ui_peak_game.h"

#include "arena/peak/out_game_manager.h"
#include "arena/peak/peak_game_manager.h"
#include "arena/peak/ui_out_game.h"
#include "arena/score/score_arena_ctrl.h"
#include "config/language_tool.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(UIPeakGame);

namespace {

PeakGameManager& Peak() { return PeakGameManager::Instance(); }

// The constant exists for its initializer, which registers the panel at program start. Outside the
// game's time a tip takes the window's place.
[[maybe_unused]] const bool opensPeakGame =
    RegisterPanel<UIPeakGame>(WndType::PeakGame, [](const GotoFucManager::Values&) {
        if (Peak().IsOn()) {
            OpenPanel<UIPeakGame>();
            return GotoFucManager::Opened::Window;
        }
        WeakTipCtrl::CreateTip("no_game_time");
        return GotoFucManager::Opened::Nothing;
    });

void OpenFinals(const Object* window) {
    // Stages are compared by order, so each one after LastOfFinals is turned away.
    if (Peak().gameState > PeakStage::LastOfFinals) return (void)WeakTipCtrl::CreateTip("no_out_game_people");
    // The finals window is created in the callback, once the group name has been loaded.
    OutGameManager::Instance().LoadMyGroupName(
        Bind(window, [] { UIComponent::Create<UIOutGame>(UIOutGame::PATH); }));
}

}  // namespace

void UIPeakGame::OnCreate() {
    UIComponent::OnCreate();
    inGameLab->SetText(Peak().gameState <= PeakStage::LastOfFinals ? LanguageTool::GetText("in_game") : "");
    // Each button and its closed twin get opposite states, so one of each pair is visible.
    outGameBtn->SetActive(Peak().IsFinals());
    noScoreGame->SetActive(Peak().IsFinals());
    scoreGameBtn->SetActive(!Peak().IsFinals());
    noOutGame->SetActive(!Peak().IsFinals());
    BindClick(outGameBtn, Bind(this, [this] { OpenFinals(this); }));
    BindClick(scoreGameBtn, [] { UIComponent::Create<ScoreArenaCtrl>(ScoreArenaCtrl::PATH); });
    BindClick(noOutGame, [] { WeakTipCtrl::CreateTip("no_out_game"); });
    BindClick(noScoreGame, [] { WeakTipCtrl::CreateTip("no_score_game"); });
    Peak().onStage.Add(Bind<&UIPeakGame::End>(this));
}

}  // namespace lordward
