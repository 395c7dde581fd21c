/*
 * Shows one boss on the map and answers a tap on it. Whether the boss is open depends on the
 * manager having a record of it: with one the tap opens the boss's panel, without one it gives a
 * tip.
 */
#include "campaign/purgatory/purgatory_wave_item_ctrl.h"

#include "campaign/purgatory/purgatory_manager.h"
#include "campaign/purgatory/purgatory_panel_ctrl.h"
#include "config/language_tool.h"
#include "purgatory_monster_entity.pb.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(PurgatoryWaveItemCtrl);

void PurgatoryWaveItemCtrl::OnCreate() {
    BindClick(Owner(), Bind<&PurgatoryWaveItemCtrl::OnPurgatory>(this));
}

void PurgatoryWaveItemCtrl::SetPurgatoryWaveInfo(const PurgatoryMonsterEntity& boss) {
    boss_ = &boss;
    view->Init(boss);
    lockObj->SetActive(!PurgatoryManager::Instance().GetPurgatoryInfo(boss.Id()));
}

void PurgatoryWaveItemCtrl::OnPurgatory() {
    // A place that was never given a boss ignores taps.
    if (!boss_) return;
    // Asks the manager again instead of looking at lockObj, so a record that came after the last
    // drawing already opens the panel.
    if (PurgatoryManager::Instance().GetPurgatoryInfo(boss_->Id())) return PurgatoryPanelCtrl::Create(*boss_);
    WeakTipCtrl::Create(LanguageTool::GetText("pass_pre_chapter_tip", LanguageTool::GetText("story_level_2"),
                                              boss_->EliteChapterId()));
}

}  // namespace lordward
