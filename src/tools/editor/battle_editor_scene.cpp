#include "tools/editor/battle_editor_scene.h"

#include "battle/resources/pve_resources.h"
#include "engine/core/loop.h"
#include "player/player_info.h"
#include "ui/hooks.h"
#include "ui/panels/ui_component.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

std::set<std::string>& BattleEditorScene::Windows() {
    static std::set<std::string> windows;
    return windows;
}

bool BattleEditorScene::HasPlayer() { return !PlayerInfo::Instance().GpId.empty(); }

void BattleEditorScene::Open(const std::string& window) {
    KXSceneManager::GetInstance().LoadScene(std::make_shared<BattleEditorScene>(window));
}

void BattleEditorScene::Leave() {
    if (!HasPlayer()) return Loop::Quit();
    KXSceneManager::GetInstance().LoadScene(uiHooks.makeMainScene());
}

void BattleEditorScene::OnPostLoad(KXScene* lastScene) {
    KXScene::OnPostLoad(lastScene);
    PveResources::ServePools();
    UIComponent::CreateObject(window_);
}

}  // namespace lordward
