/*
 * Shows a boss's model with either its health or a countdown to its return. Init can be called
 * again for the same or another boss; it restarts the countdown and rebuilds the model only if the
 * id differs. ShowLife chooses between the two displays, and RefreshTime switches back to health
 * when the time is up.
 */
#include "campaign/purgatory/boss_view.h"

#include <algorithm>

#include "campaign/purgatory/purgatory_manager.h"
#include "config/global_config.h"
#include "foundation/time_utility.h"
#include "monster_entity.pb.h"
#include "purgatory_monster_entity.pb.h"
#include "ui/display/attribute_texts.h"
#include "ui/models/view_manager.h"

namespace lordward {

REGISTER_COMPONENT(BossView);

namespace {
PurgatoryMonsterInfo* InfoOf(const PurgatoryMonsterEntity& boss) {
    return PurgatoryManager::Instance().GetPurgatoryInfo(boss.Id());
}
}  // namespace

void BossView::Init(const PurgatoryMonsterEntity& boss, Callback<void()> onBack) {
    boss_ = &boss;
    onBack_ = std::move(onBack);
    if (const MonsterEntity* monster = PurgatoryManager::MonsterOf(boss)) {
        nameLab->SetTextKey(monster->Name());
        ShowModel(monster->ModelId());
    }
    // Drops the countdown of an earlier Init, which would otherwise tick beside the new one.
    CancelAllCalls();
    ShowLife();
    // Relies on ShowLife having just set recoveryObj; only a dead boss needs the tick each second.
    if (recoveryObj->IsActiveSelf()) CallLater(Bind<&BossView::RefreshTime>(this), 1, 1);
}

void BossView::ShowModel(int modelId) {
    if (std::exchange(modelId_, modelId) == modelId) return;
    modelPos->DestroyChildren(true);
    ViewManager::Instance().CreateUIModel(modelId, modelPos.Get(), 1, "UI", "Hero");
}

void BossView::ShowLife() {
    const PurgatoryMonsterInfo* info = InfoOf(*boss_);
    const bool isDead = info && info->GetCD() > 0;
    lifeObj->SetActive(info && !isDead);
    recoveryObj->SetActive(isDead);
    if (!info) return;
    lifeBar->SetValue(info->GetHpRate());
    lifeLab->SetText(GameUtil::GetPercentString(info->GetHpRate(), 1, 2));
    if (isDead) RefreshTime();
}

void BossView::RefreshTime() {
    // The record is there: ShowLife returns early without one, and the countdown starts only for a
    // dead boss.
    const std::int64_t left = InfoOf(*boss_)->GetCD();
    const float all = float(GlobalConfig::Instance().purgatoryMonsterCdTime) * 60;
    // The setting is in minutes and `left` in seconds. With 120 minutes, 3600 seconds left give
    // 0.5, and a full 7200 are held at 0.98.
    recoveryBar->SetValue(all > 0 ? std::min(float(left) / all, 0.98f) : 0);
    recoveryLab->SetText(TimeUtility::ConvertTimeFromTimeSpan(left));
    if (left > 0) return;
    // The countdown stops before onBack_, which may call Init and so set the view up afresh.
    CancelAllCalls();
    ShowLife();
    onBack_();
}

}  // namespace lordward
