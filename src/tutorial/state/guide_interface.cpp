/*
 * Turns events of the dispatcher into progress of the tutorial. A reply can end the current step
 * through NetContinue, while a closed window, a new scene or a battle event leads to Choose, which
 * selects a task unless a step already holds the player. Battle events first leave a record in the
 * data manager. Until IsNetFetch() is true the handlers do nothing, except that a change of scene
 * may still drop that record.
 */
#include "tutorial/state/guide_interface.h"

#include "foundation/make_manager.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/codes/player.h"
#include "tutorial/data/base_guide_data_manager.h"
#include "tutorial/guide_view.h"
#include "tutorial/state/guide_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

template class ISingletonManager<GuideInterface>;

namespace {

BaseGuideDataManager& Data() { return BaseGuideDataManager::Instance(); }

void Choose() {
    if (GuideManager::IsHolding()) return QZDebug::Log("IsGuiding ");
    BaseGuideDataManager::CreateGuideView();
    Data().SelectTaskData();
}

}  // namespace

// Clearing first keeps a second Init from registering the same callbacks twice.
void GuideInterface::Init() {
    Clear();
    QZDebug::Log("****init guide interface");
    Listen(true);
}

void GuideInterface::Clear() { Listen(false); }

// One list serves both directions, so what is registered is also what is removed. The lambda has
// no captures and so converts to the same pointer type as RegisterMsg. Removal relies on a new
// Bind of the same method and object matching the registered one.
void GuideInterface::Listen(bool on) {
    const auto change =
        on ? &QZMsgDispatcher::RegisterMsg : [](std::string_view name, SystemDelegate::WithParams callback) {
            QZMsgDispatcher::RemoveMsg(name, callback);
        };
    change(SceneEvent::RESPONSE_EVENT, Bind<&GuideInterface::NetContinue>(this));
    change(SceneEvent::UI_CLOSE, Bind<&GuideInterface::StartSelectTaskData>(this));
    change(SceneEvent::START_NEW_SCENE_1, Bind<&GuideInterface::OnChangeScene>(this));
    change(SceneEvent::BATTLE_STATE_EVENT, Bind<&GuideInterface::OnBattleStateChange>(this));
    change(SceneEvent::BATTLE_DEAD_EVENT, Bind<&GuideInterface::OnPlayerDead>(this));
    change(SceneEvent::SKILL_CAN_CAST_EVENT, Bind<&GuideInterface::OnCanCastSkill>(this));
}

// Ends the step when its request was answered. The report of a finished task ends no step, and no reply does
// while the player is free.
void GuideInterface::NetContinue(const Params& params) {
    if (!Data().IsNetFetch() || !GuideView::Instance() || !GuideManager::IsHolding()) return;
    const GuideStepEntity* step = Data().GetCurStepData();
    // A reply to some other request has a different number and leaves the step as it is.
    if (!step || step->Action() == NetProtocol::GUIDE_END || step->Action() != params.at(0).As<int>()) return;
    Data().DoNextGuideStep();
}

void GuideInterface::StartSelectTaskData() {
    if (!Data().IsNetFetch() || !KXSceneManager::HasInstance()) return;
    // While a scene is loading nothing is chosen; OnChangeScene does it when the new scene has
    // started.
    if (!KXSceneManager::GetInstance().IsLoadingScene()) Choose();
}

// Of the pending events, only the opening of the battle window still counts in the battle's scene.
void GuideInterface::OnChangeScene() {
    const auto& event = Data().GetCurBattleCastGuideInfo();
    // An Embattle record survives in the battle's scene, but is dropped in another scene. A
    // SkillCanCast record is dropped in both.
    if (!KXSceneManager::GetInstance().IsBattleScene() ||
        (event && event->battleType != GuideBattleType::Embattle)) {
        Data().SetBattleCastGuideInfo(std::nullopt);
    }
    if (!Data().IsNetFetch()) return;
    Data().OnChangeScene();
    Choose();
}

void GuideInterface::OnBattleStateChange(const Params& params) {
    SelectBattleTaskData({.battleType = params.at(0).As<int>(), .battleResult = params.at(1).As<int>()});
}

void GuideInterface::OnPlayerDead(const Params& params) {
    SelectBattleTaskData({.battleType = GuideBattleType::PlayerDeath, .playerId = params.at(0).As<int>()});
}

void GuideInterface::OnCanCastSkill(const Params& params) {
    SelectBattleTaskData({.battleType = GuideBattleType::SkillCanCast,
                          .skillId = params.at(0).As<int>(),
                          .instanceId = params.at(1).As<std::uint64_t>()});
}

void GuideInterface::SelectBattleTaskData(const BattleCastGuideInfo& info) {
    // An event that comes while a step holds the player is lost, not kept for later: a skill that
    // becomes ready then starts no task afterwards.
    if (!Data().IsNetFetch() || GuideManager::IsHolding()) return;
    // The record must be in place before Choose runs the selection.
    Data().SetBattleCastGuideInfo(info);
    Choose();
}

}  // namespace lordward
