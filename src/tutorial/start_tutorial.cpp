/*
 * Connects the hooks of interface, campaign and battle to the tutorial. The functions set here
 * read the current step and the holding state anew at each call, so the callers need no notice
 * when a step changes.
 */
#include "tutorial/start_tutorial.h"

#include "battle/hooks.h"
#include "battle/modes/battle_mode.h"
#include "battle/ui/view_hooks.h"
#include "campaign/hooks.h"
#include "tables/economy/guide_start_data.h"
#include "tutorial/data/base_guide_data_manager.h"
#include "tutorial/state/guide_manager.h"
#include "tutorial/state/guide_pause.h"
#include "ui/hooks.h"

namespace lordward {
namespace {

BaseGuideDataManager& Data() { return BaseGuideDataManager::Instance(); }

std::string CurrentTarget() {
    const GuideStepEntity* step = Data().GetCurStepData();
    return step ? TargetKey(*step) : "";
}

// The target is filled in only for a CastSkill step that holds the player. In other cases at most
// isGuiding is set, and isCast tells the two apart.
GuidedAim Aim() {
    GuidedAim aim{.isGuiding = GuideManager::IsHolding()};
    const GuideStepEntity* step = Data().GetCurStepData();
    if (!aim.isGuiding || !step || step->Cmd() != CastSkill) return aim;
    aim.isCast = true;
    aim.monsterId = GetGameIntByKey(*step, "targetPos", 0);
    aim.point = Data().toPos;
    return aim;
}

}  // namespace

void StartTutorial() {
    uiHooks.isGuiding = &GuideManager::IsHolding;
    uiHooks.guideTarget = &CurrentTarget;
    uiHooks.setGuideReady = &GuidePause::SetReady;
    uiHooks.clearTutorial = [] { Data().Clear(); };
    battleHooks.isHiddenByGuide = [](int heroId) {
        return BattleMode::Current().HasLessons() && Data().NeedHide(heroId);
    };
    battleHooks.guidedAim = &Aim;
    // 0 stands for no task, and also for a task that doesn't hold the player at the moment.
    campaignHooks.tutorialTask = [] {
        return Data().GetTaskData() && GuideManager::IsHolding() ? Data().GetTaskData()->Id() : 0;
    };
    battleViewHooks.isGuideOn = &GuideManager::IsOn;
}

}  // namespace lordward
