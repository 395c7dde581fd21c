/*
 * Starts the scene of a battle, opens the aiming control of a tapped unit, and helps to place, tag
 * and recycle objects on the map. The functions keep no state of their own: BattleMode::Current()
 * tells what kind of battle it is, and the loading flag lives in BattleManager. OnLoadPveScene
 * sets that flag, and PveScene::OnPostLoad clears it.
 */
#include "battle/map/map_manger.h"

#include <cmath>

#include "battle/battle_manager.h"
#include "battle/controllers/agent_assist_tower_control.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/map/pve_scene.h"
#include "battle/modes/battle_mode.h"
#include "battle/units/agent_assist_tower.h"
#include "engine/stage/camera.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"
#include "ui/panels/ui_manager.h"
#include "ui/pools/entity_mgr.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {
namespace {

// The aiming control of a tapped unit whose skill is ready.
SceneObject* ReadyJoystick(Agents* agent) {
    if (!agent) return nullptr;
    if (auto* tower = dynamic_cast<AgentAssistTower*>(agent)) {
        auto* controller = dynamic_cast<AgentAssistTowerControl*>(tower->agentController.Get());
        return controller && tower->CanUseSkill() ? controller->Joystick() : nullptr;
    }
    auto* hero = dynamic_cast<AgentHero*>(agent);
    auto* controller = dynamic_cast<AgentHeroController*>(agent->agentController.Get());
    // An agent that is neither an assist tower nor a hero fails the cast and gets no joystick, and
    // neither does a hero whose controller has onUseSpecialSkill set.
    if (!hero || !controller || controller->onUseSpecialSkill || !hero->CanUseSpecialSkill()) return nullptr;
    if (BattleMode::Current().HasStandingBoss() && hero->IsDie()) return nullptr;
    return controller->Joystick();
}

}  // namespace

void MapManger::OnLoadPveScene(const std::string& mapName) {
    BattleManager& battle = BattleManager::Instance();
    const BattleMode& mode = BattleMode::Current();
    // Both must hold for a request to be dropped: a mode without LoadsOnce() starts another scene
    // even while the flag is up.
    if (mode.LoadsOnce() && battle.IsPveSceneLoading) return;
    if (!mode.IsFoughtHere()) {
        return QZDebug::Log(FormatText("{0} 类型 没有 KXScene 工厂类 ！ ", battle.battleType));
    }
    // Set before the scene is handed over, so that a request made during the load already meets
    // the flag.
    battle.IsPveSceneLoading = mode.LoadsOnce();
    auto scene = std::make_shared<PveScene>();
    scene->Init(mapName);
    KXSceneManager::GetInstance().LoadScene(std::move(scene));
    battle.SetIsOnBattle(true);
}

void MapManger::OnMouseClick(const std::string& tag, const std::string& gpid) {
    if (tag != TagType::TAG_TYPE_HERO && tag != TagType::TAG_TYPE_ASSIST_TOWER) return;
    SceneObject* joystick = ReadyJoystick(BattleManager::Instance().agentManager->FindAgentById(gpid));
    if (joystick) joystick->SetActive(true);
}

Vector3 MapManger::RefreshHpPos(Vector3 position) {
    const Camera* field = Camera::Main();
    const Camera* interface = UIManager::HasInstance() ? UIManager::GetInstance().camera2D.Get() : nullptr;
    if (!field || !interface) return Vector3(0);
    // Goes by way of the screen: the field's camera gives the screen point, and the interface's
    // camera turns that into a place in its own world.
    Vector3 place = interface->ScreenToWorld(field->WorldToScreen(position));
    place.z = 0;
    return place;
}

bool MapManger::OutScreenRange(Vector3 position) {
    constexpr float edge = 15;
    // The edge itself is still inside: x = 15 gives false, z = -15.5 gives true. The height isn't
    // looked at.
    return std::abs(position.x) > edge || std::abs(position.z) > edge;
}

void MapManger::SetTagAndLayer(SceneObject* object, const std::string& name) {
    object->SetTag(name);
    object->SetLayer(Layers::Number(name));
}

void MapManger::ReclaimHeroObj(const std::string& prefabName, SceneObject* object) {
    if (!object) return;
    // Taken off before the object goes back, as the pool's next user would otherwise get it with
    // the old controller.
    if (auto* controller = object->Get<AgentHeroController>()) object->Remove(controller);
    EntityMgr::ReclaimObject(prefabName, object);
}

}  // namespace lordward
