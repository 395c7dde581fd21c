/*
 * Runs the speed and auto battle buttons of a fight. Init restores the kept settings where the
 * player's level and the config allow it, and later taps change them. The speed and the auto flag
 * that count are those in BattleManager; SetSpeedIcon and ShowAuto bring the buttons in line with
 * them.
 */
#include "battle/ui/window/battle_buttons.h"

#include <array>

#include "battle/battle_manager.h"
#include "battle/map/game_mgr.h"
#include "battle/ui/modes/mode_view.h"
#include "config/global_config.h"
#include "engine/core/handlers.h"
#include "foundation/text_format.h"
#include "net/session_manager.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(BattleButtons);
REGISTER_HANDLER(BattleButtons, ChangeSpeed);
REGISTER_HANDLER(BattleButtons, OnSelfmotionBattle);

namespace {

// Time scales by step, at index step - 1. The label names the step and not the scale: step 2 reads
// "x2" but runs at 1.5.
constexpr std::array<float, 4> speeds{1, 1.5f, 1.75f, 2};

void SetOn(Sprite& button, Label& text, bool isOn) {
    button.SetSprite(isOn ? "button_gold" : "button_blue");
    text.SetColor(isOn ? Rgb(0x4a2c05) : Rgb(0xf4f1e6));
}

bool IsOpen(int function, bool tip) { return GotoFucManager::Instance().IsLevelFull(function, tip); }

void SetLocked(Sprite& button, SceneObject& lock, bool isLocked) {
    button.SetLook(isLocked ? Look::Grey : Look::Normal);
    lock.SetActive(isLocked);
}

}  // namespace

void BattleButtons::Init() {
    const ModeView& mode = ModeView::Current();
    const GlobalConfig& settings = GlobalConfig::Instance();

    const bool hasSpeed = IsOpen(WndType::PveSpeedUp, false);
    SetLocked(*speedBtn, *speedLock, !hasSpeed);
    const bool isKept = hasSpeed && settings.isOpenPveSpeedConfig;
    // A saved step may be beyond what this mode allows: a saved 4 becomes 3 if the fastest step is
    // 3. Without a kept speed, the fight begins at step 1.
    SetSpeedIcon(isKept ? std::clamp(mode.SavedSpeed(), 1, mode.FastestStep()) : 1);

    const bool hasAuto = mode.HasAutoBattle();
    selfmotionBattleBtn->Owner()->SetActive(hasAuto);
    const bool isAutoOpen = IsOpen(WndType::AutoBattle, false);
    SetLocked(*selfmotionBattleBtn, *selfLock, !isAutoOpen);
    // If one of these fails, selfmotionBattle keeps the value it already has, and ShowAuto shows
    // that.
    if (hasAuto && isAutoOpen && settings.isOpenPveAutoBattleConfig) {
        BattleManager::Instance().selfmotionBattle = SessionManager::GetInstance().GetIsAutoBattle();
    }
    ShowAuto();
}

// `step` counts from 1 and must not exceed the size of `speeds`, so FastestStep has to stay within
// 1 to 4.
void BattleButtons::SetSpeedIcon(int step) {
    speedRatio_ = step;
    SetSpeedBtnState(speeds[std::size_t(step - 1)], FormatText("x{0}", step));
    SetOn(*speedBtn, *speedLab, step > 1);
}

// Leaves speedRatio_ alone, so after a call from outside the next tap goes on from the last step
// and not from the scale set here.
void BattleButtons::SetSpeedBtnState(float scale, const std::string& text) {
    BattleManager::Instance().SetBattleTimeScale(scale);
    speedLab->SetText(text);
}

void BattleButtons::ChangeSpeed() {
    if (!IsOpen(WndType::PveSpeedUp, true)) return;
    // Goes round: with a fastest step of 3, taps lead from 1 to 2 to 3, and then 3 % 3 + 1 gives 1
    // again.
    const int step = speedRatio_ % ModeView::Current().FastestStep() + 1;
    if (GlobalConfig::Instance().isOpenPveSpeedConfig) ModeView::Current().SaveSpeed(step);
    SetSpeedIcon(step);
}

void BattleButtons::OnSelfmotionBattle() {
    if (!IsOpen(WndType::AutoBattle, true)) return;
    // A reference, so the flip lands in BattleManager, where ShowAuto reads it.
    bool& isAuto = BattleManager::Instance().selfmotionBattle;
    isAuto = !isAuto;
    if (GlobalConfig::Instance().isOpenPveAutoBattleConfig)
        SessionManager::GetInstance().SetIsAutoBattle(isAuto);
    ShowAuto();
}

void BattleButtons::ShowAuto() {
    const BattleManager& battle = BattleManager::Instance();
    SetOn(*selfmotionBattleBtn, *selfLab, battle.selfmotionBattle);
    // Init comes here too, so agentManager is tested before use.
    if (!battle.selfmotionBattle && battle.agentManager) battle.agentManager->SetNormalStatue();
}

}  // namespace lordward
