/*
 * Switches one thing on or off and reports the step as done at once, without waiting for the
 * player. When isBattle is 1 the step's path is read as the number of a hero in the battle;
 * otherwise it is searched for as an object.
 */
#include "tutorial/steps/guide_view_display.h"

#include "battle/battle_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/map/game_mgr.h"
#include "battle/map/tower_bottom.h"
#include "engine/core/tween.h"
#include "engine/stage/box_collider.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_utility.h"
#include "tables/economy/guide_start_data.h"
#include "tutorial/paths/find_obj_qz_utility.h"

namespace lordward {

void GuideViewDisplay::StartGuide(const GuideStepEntity& step) {
    GuideViewModel::StartGuide(step);
    const bool isActive = GetGameIntByKey(step, "isActive", 0) > 0;
    if (GetGameIntByKey(step, "isBattle", 0) == 1) {
        ShowHero(isActive);
    } else if (SceneObject* object = FindObjQZUtility::Find(step.Path(), true)) {
        object->SetActive(isActive);
    }
    // Reached even when nothing was found, so a missing object or hero doesn't hold up the step.
    GuideView::Instance()->OnPostClickStep();
}

void GuideViewDisplay::ShowHero(bool isActive) const {
    const auto& units = BattleManager::Instance().agentManager;
    Agents* hero =
        units ? units->GetHeroAgentForId(QZUtility::ParseStringToInt(mGuideData->Path())) : nullptr;
    if (!hero || !hero->obj) return QZDebug::Log("-----------not find agent " + mGuideData->Path());
    // Here only the box collider is switched, and the hero stays as visible as it was.
    if (GetGameIntByKey(*mGuideData, "collider", 0) == 1) {
        if (auto* collider = hero->obj->Get<BoxCollider>()) collider->SetEnabled(isActive);
        return;
    }
    auto* controller = hero->obj->Get<AgentHeroController>();
    if (!controller) return;
    if (!isActive) return controller->HideHero();
    // The size must be read before it is set to zero, because the hero grows back to it.
    const Vector3 size = hero->obj->LocalScale();
    hero->obj->SetLocalScale(Vector3(0));
    Tween::ScaleTo(hero->obj.Get(), size, 0.3f).RealTime();
    const auto& bases = GameMgr::Instance()->towerBottomDic;
    if (!bases.empty()) bases.rbegin()->second->Owner()->SetActive(true);
    controller->ShowHero();
}

}  // namespace lordward
