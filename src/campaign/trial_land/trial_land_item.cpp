/*
 * Draws a building of the trial land and leads to its feature. SetInfo fills it from a row and
 * UnOpen empties it; both set trial_ and isPlanned_ together, because OnClick reads trial_ only
 * when isPlanned_ is false.
 */
#include "campaign/trial_land/trial_land_item.h"

#include "campaign/trial_land/trial_land_manager.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "function_entity.pb.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "trial_land_entity.pb.h"
#include "ui/controls/red_point.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(TrialLandItem);

void TrialLandItem::OnCreate() { BindClick(Owner(), Bind<&TrialLandItem::OnClick>(this)); }

void TrialLandItem::SetInfo(const TrialLandEntity& row) {
    constexpr int planned = 999;  // a level that no player reaches marks a planned feature
    const FunctionEntity* function = GotoFucManager::Instance().GetFunctionConfigOfId(row.FunctionId());
    // A feature without a configuration counts as level 0: the building is unlocked, but it gets
    // no red dot.
    const int level = function ? function->OpenLevel() : 0;
    trial_ = &row;
    isPlanned_ = level == planned;
    Owner()->SetName(std::to_string(row.FunctionId()));
    iconTex->SetSprite(FormatText("trial_land_{0}", row.FunctionId()));
    t_name->SetText(LanguageTool::GetText(row.Name()));
    // A player of level 20 sees the lock with the number 30 for a feature of level 30; at 999 the
    // text says instead that the feature isn't open yet.
    ShowLock(PlayerInfo::Instance().Level < level,
             isPlanned_ ? LanguageTool::GetText("trial_land_un_open")
                        : LanguageTool::GetText("trial_land_lock_text", level));
    // The trial story's dot only says that the player hasn't been there today.
    GameUtil::SetRedPoint(t_name->Owner(), function && TrialLandManager::Instance().ShowRed(*function), false,
                          row.FunctionId() == WndType::TrialStory ? RedPoint::news : RedPoint::size_21);
}

// Sets the same parts as SetInfo, apart from the owner's name and the icon's sprite, so that
// nothing of an earlier row can be clicked.
void TrialLandItem::UnOpen() {
    trial_ = nullptr;
    isPlanned_ = true;
    const std::string text = LanguageTool::GetText("trial_land_un_open");
    t_name->SetText(text);
    ShowLock(true, text);
    GameUtil::SetRedPoint(t_name->Owner(), false);
}

void TrialLandItem::ShowLock(bool isLocked, const std::string& text) {
    lockObj->SetActive(isLocked);
    lockText->SetText(text);
    iconTex->SetLook(isLocked ? Look::Grey : Look::Normal);
    t_name->SetColor(Rgb(isLocked ? 0x9fb2d6 : 0xf4f1e6));
}

void TrialLandItem::OnClick() {
    // Only planned features stop here. A building that is locked by the player's level still goes
    // on to GotoFucManager below.
    if (isPlanned_) return (void)WeakTipCtrl::CreateTip("trial_land_un_open");
    const int function = trial_->FunctionId();
    // These two buildings have a red dot until the player first looks at them.
    if (function == WndType::LostCloister || function == WndType::TrialStory) {
        PlayerManager::Instance().SetBtnRed(function, t_name->Owner());
    }
    GotoFucManager::Instance().GotoFunctionOfId(function);
}

}  // namespace lordward
