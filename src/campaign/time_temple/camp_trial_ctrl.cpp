/*
 * Shows one camp of the time temple as a group of waves, with its reward box and the fights left
 * today. Create opens the panel for a camp type, and ShowData draws it from CampTrialMgr. Taps on
 * the fight button and the box check their conditions there before a request is sent.
 */
#include "campaign/time_temple/camp_trial_ctrl.h"

#include <algorithm>

#include "campaign/hooks.h"
#include "campaign/time_temple/camp_trial_mgr.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "pvp/pvp_constants.h"
#include "social/rank_manager.h"
#include "social/rankings/rank_panel_ctrl.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(CampTrialItem);
REGISTER_COMPONENT(CampTrialCtrl);

namespace {
CampTrialMgr& Temple() { return CampTrialMgr::Instance(); }
}  // namespace

// With current 7, wave 6 shows as passed, wave 7 gets the arrow, and wave 8 is grey.
void CampTrialItem::Init(int wave, int current) {
    curLevelLab->SetText(std::to_string(wave));
    arrowObj->SetActive(wave == current);
    iconSpr->SetSprite(wave == current ? "map_point_now" : "map_point");
    iconSpr->SetLook(wave > current ? Look::Grey : Look::Normal);
    contentLab->SetTextKey(wave == current  ? "mirror_can_battle"
                           : wave < current ? "passed_level"
                                            : "mirror_not_battle");
}

void CampTrialCtrl::Create(int type) {
    auto* panel = UIComponent::Create<CampTrialCtrl>(PATH);
    // The type is set only once the panel exists, so OnCreate binds the taps without reading it.
    panel->type_ = type;
}

void CampTrialCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(avalonCodeBtn, [] { GotoFucManager::Instance().GotoFunctionOfId(WndType::AvalonCode); });
    BindClick(rankBtn, [] { RankPanelCtrl::Create(RankType::CampTrial); });
    BindClick(embattleBtn, [] { campaignHooks.editLineUp(PvpPlayId::CampTrial); });
    BindClick(battleBtn, Bind<&CampTrialCtrl::OnBattle>(this));
    BindClick(boxObj, Bind<&CampTrialCtrl::OnBox>(this));
}

void CampTrialCtrl::ShowData() {
    bgTexture->SetSprite(FormatText("camp_trial_{0}", type_));
    nameLab->SetText(Temple().GetCampNameByType(type_));
    const CampTrialInfo* camp = Temple().GetCamTrialInfo(type_);
    // Without progress for the camp, current is 0 and every wave shows as still to come.
    const int current = camp ? camp->currWave : 0, last = Temple().LastWave(type_);
    // Passing the last wave moves current beyond it, so it is capped here: with 30 waves, 31 still
    // lists 26 to 30. Init gets the uncapped value, so wave 30 shows as passed.
    const std::vector<int> waves = CampTrialMgr::GetCurWaveList(std::min(current, last));
    for (std::size_t i = 0; i < std::min(waves.size(), chapterList.size()); ++i) {
        // Hides the places beyond the last wave when the final group is not full.
        chapterList[i]->Owner()->SetActive(waves[i] <= last);
        chapterList[i]->Init(waves[i], current);
    }
    boxObj->SetActive(!camp || camp->receivedWave < last);
    rewardEffectObj->SetActive(Temple().HasBox(type_));
    const int left = Temple().WavesLeftToday();
    leftLab->SetText(LanguageTool::GetText("time_temple_left", left));
    battleBtn->Get<Sprite>()->SetLook(left < 1 ? Look::Grey : Look::Normal);
}

// After midnight another camp is open, and the server would fight there, and open that camp's boxes.
void CampTrialCtrl::OnBattle() {
    if (!campaignHooks.hasLineUp(PvpPlayId::CampTrial)) return;
    if (Temple().IsReachTodayMax()) return (void)WeakTipCtrl::CreateTip("reach_today_max_can_not_battle");
    if (Temple().IsCurCampPassed()) return (void)WeakTipCtrl::CreateTip("camp_passed_can_not_battle");
    // A nonzero time means that the panel shows a different camp from the open one.
    if (Temple().GetOpenTime(type_) != 0) return (void)WeakTipCtrl::CreateTip("server_error_message_6306");
    Temple().Fight();
}

void CampTrialCtrl::OnBox() {
    if (!Temple().HasBox(type_)) return;
    if (Temple().GetOpenTime(type_) != 0) return (void)WeakTipCtrl::CreateTip("server_error_message_6306");
    Temple().ReceiveBox();
}

}  // namespace lordward
