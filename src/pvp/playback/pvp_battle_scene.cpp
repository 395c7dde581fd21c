#include "pvp/playback/pvp_battle_scene.h"

#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/hooks.h"
#include "battle/resources/pve_resources.h"
#include "engine/core/checked.h"
#include "engine/stage/camera.h"
#include "foundation/qz_msg_dispatcher.h"
#include "pvp/playback/pvp_scheduler.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp_battle_function_entity.pb.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

void PvpBattleScene::Load(const PvpBattleInfo& battle) {
    // This battle may take the place of one against monsters.
    battleHooks.fightWnd.end();
    BattleManager& battles = BattleManager::Instance();
    if (battles.agentManager) {
        battles.Clear(true);
        // One of the windows that were opened in it might hold the new battle.
        if (UIManager::HasInstance()) UIManager::GetInstance().CloseAllUI(true, false);
    }
    battles.battleType = battle.id;
    const auto& maps = battle.play->MapScene();
    // The same map for all who see this battle.
    const auto map = std::uint64_t(battle.battleSeed) % std::uint64_t(std::max(maps.size(), 1));
    auto scene = std::make_shared<PvpBattleScene>(At(maps, int(map)), KXSceneType::PvPBattleScene);
    scene->SetBackUIState(SceneBackUIState::storeContent);
    KXSceneManager::GetInstance().LoadScene(std::move(scene));
}

void PvpBattleScene::OnPreLoad() { PveResources::ServePools(); }

void PvpBattleScene::OnPostLoad(KXScene* lastScene) {
    KXScene::OnPostLoad(lastScene);
    QZMsgDispatcher::FireMsg(SceneEvent::SCENE_LOAD_OVER);
    if (!Camera::Main()) MakeBattleCamera();
    // The battle is computed at the scheduler's start, and played from the window's start on.
    UIComponent::CreateObject(PvpBattleLogManager::Instance().GetPlay().SchedulerName());
    UIComponent::CreateObject("PvpBattlePanel");
    BattleManager::Instance().SetIsOnBattle(true);
}

}  // namespace lordward
