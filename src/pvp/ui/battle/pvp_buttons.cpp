/*
 * Runs the buttons for skipping, speed and comments. The play's conditions decide whether the
 * first two are shown and whether they are locked, and SetData applies them and sets the speed
 * back to 1. A lock only changes a button's look; the handlers test the condition again on each
 * press and tell the player what is missing.
 */
#include "pvp/ui/battle/pvp_buttons.h"

#include "base_entity.pb.h"
#include "battle/ui/view_hooks.h"
#include "config/language_tool.h"
#include "engine/core/handlers.h"
#include "foundation/text_format.h"
#include "player/player_info.h"
#include "pvp/playback/pvp_scheduler.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp_battle_function_entity.pb.h"
#include "ui/dialogs/basic_widget_factory.h"

namespace lordward {

REGISTER_COMPONENT(PvpButtons);
REGISTER_HANDLER(PvpButtons, OnStop);
REGISTER_HANDLER(PvpButtons, OnSpeed);
REGISTER_HANDLER(PvpButtons, OnMsgDM);

namespace {

using Condition = BaseEntity_PvpJumpCondition;

const PvpBattleFunctionEntity& Play() { return PvpBattleLogManager::Instance().GetPlay(); }

// What the player still needs for a button; empty for nothing. Where the level and the VIP level count,
// either is enough.
std::string LockText(const Condition& condition) {
    // A test battle has no locks, whatever the play demands.
    if (PvpScheduler::Instance() && PvpScheduler::Instance()->isTest) return "";
    const int level = condition.level(), vipLevel = condition.viplevel();
    const PlayerInfo& player = PlayerInfo::Instance();
    // A demand of 0 doesn't count, so a condition without demands leaves the button open.
    const bool lacksLevel = level > 0 && player.Level < level;
    const bool lacksVip = vipLevel > 0 && player.VipLevel() < vipLevel;
    // If level 30 and VIP level 3 are asked, a player of level 10 with VIP level 3 may use the
    // button. Only one who lacks both is refused, and the text names both.
    if (level > 0 && vipLevel > 0) {
        return lacksLevel && lacksVip ? LanguageTool::GetText("vipLevel_or_level_limit_open", vipLevel, level)
                                      : "";
    }
    if (lacksLevel) return LanguageTool::GetText("level_limit_open", level);
    return lacksVip ? LanguageTool::GetText("vipLevel_limit_open", vipLevel) : "";
}

void ShowLock(Sprite& button, SceneObject& lock, const Condition& condition) {
    const bool isLocked = !LockText(condition).empty();
    // Being hidden and being locked are separate: a button that isn't offered disappears, while a
    // locked one stays visible in grey.
    button.Owner()->SetActive(!condition.isnotopen());
    button.SetLook(isLocked ? Look::Grey : Look::Normal);
    lock.SetActive(isLocked);
}

// Whether a button is open; if not, the player is told why.
bool IsOpen(const Condition& condition) {
    const std::string text = LockText(condition);
    if (!text.empty()) BasicWidgetFactory::CreateWeakTip(text);
    return text.empty();
}

}  // namespace

void PvpButtons::SetData() {
    ShowLock(*stopBtn, *stopLock, Play().JumpCondition());
    ShowLock(*speedBtn, *speedLock, Play().SpeedCondition());
    // Comes after both buttons are shown or hidden, since that changes what the grid has to place.
    rightGrid->Reposition();
    SetTimeScale(1);
    SetMsgDMState();
}

void PvpButtons::SetTimeScale(int timeScale) {
    timeScale_ = timeScale;
    // Without a scheduler the number and the label still change.
    if (PvpScheduler::Instance()) PvpScheduler::Instance()->SetTimeScale(timeScale);
    speedLab->SetText(FormatText("x{0}", timeScale));
}

// Has to be called again when the window resumes, because the setting may have changed while the
// comments were open.
void PvpButtons::SetMsgDMState() {
    msgDMBtn->SetSprite(battleViewHooks.showsComments() ? "danmu" : "danmu_guan");
}

void PvpButtons::OnStop() {
    // The lock is tested first, so the player gets the tip even if there is no scheduler.
    if (IsOpen(Play().JumpCondition()) && PvpScheduler::Instance()) PvpScheduler::Instance()->OnEndGame();
}

void PvpButtons::OnSpeed() {
    constexpr int fastest = 3;
    // Goes round 1, 2, 3 and back to 1: 3 % 3 + 1 is 1.
    if (IsOpen(Play().SpeedCondition())) SetTimeScale(timeScale_ % fastest + 1);
}

void PvpButtons::OnMsgDM() { battleViewHooks.openComments(); }

}  // namespace lordward
