/*
 * Marks the time between battles in the BattleManager and, once the scene has loaded, opens the
 * main screen on it.
 */
#include "home/main_scene.h"

#include "battle/battle_manager.h"
#include "home/main_ctrl.h"
#include "publishing/stat_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

// The scene is returned with Init already done, so a caller can hand it straight to LoadScene.
std::shared_ptr<KXScene> MainScene::Make() {
    auto scene = std::make_shared<MainScene>();
    scene->Init();
    return scene;
}

void MainScene::Init() {
    KXScene::Init(KXSceneManager::SCENE_MAIN_SCENE);
    type_ = KXSceneType::MainScene;
    BattleManager::Instance().battleType = BattleType::Main;
    BattleManager::Instance().SetIsOnBattle(false);
}

void MainScene::OnPostLoad(KXScene* lastScene) {
    KXScene::OnPostLoad(lastScene);
    StatManager::GetInstance().OnNetStat(DotNetType::InGame);
    UIComponent::Create<MainCtrl>(MainCtrl::PATH);
}

}  // namespace lordward
