#include "tools/editor/battle_editor_scene.h"

#include "battle/resources/pve_resources.h"
#include "engine/core/loop.h"
#include "net/platform_meta_data.h"
#include "player/player_info.h"
#include "tools/editor/local_data_manager.h"
#include "ui/hooks.h"
#include "ui/panels/ui_component.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

std::set<std::string>& BattleEditorScene::Windows() {
    static std::set<std::string> windows;
    return windows;
}

bool BattleEditorScene::HasPlayer() { return !PlayerInfo::Instance().GpId.empty(); }

void BattleEditorScene::Open(const std::string& window, const std::string& opener) {
    KXSceneManager::GetInstance().LoadScene(std::make_shared<BattleEditorScene>(window, opener));
}

void BattleEditorScene::Leave() {
    const auto* scene =
        dynamic_cast<const BattleEditorScene*>(KXSceneManager::GetInstance().GetCurrentScene());
    if (scene && !scene->opener_.empty()) return Open(scene->opener_);
    HasPlayer() ? EnterGame() : Loop::Quit();
}

void BattleEditorScene::EnterGame() {
    PlatformMetaData::Instance().isUseLocalData = true;
    KXSceneManager::GetInstance().LoadScene(HasPlayer() ? uiHooks.makeMainScene() : uiHooks.makeLoginScene());
}

void BattleEditorScene::OnPostLoad(KXScene* lastScene) {
    KXScene::OnPostLoad(lastScene);
    PveResources::ServePools();
    LocalDataManager::Instance().hasEditor = true;
    UIComponent::CreateObject(window_);
}

}  // namespace lordward
