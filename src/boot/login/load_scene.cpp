/*
 * Sets up the login scene under its fixed name, reports a statistic once it has loaded and pauses
 * the music before it is unloaded.
 */
#include "boot/login/load_scene.h"

#include "publishing/stat_manager.h"
#include "ui/audio/audio_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

LoadScene::LoadScene(bool isFirst) : KXScene(KXSceneManager::SCENE_LOAD_SCENE, KXSceneType::LoadScene) {
    Init(KXSceneManager::SCENE_LOAD_SCENE, isFirst);
}

void LoadScene::OnPostLoad(KXScene*) { StatManager::GetInstance().OnNetStat(DotNetType::PlayCG); }

void LoadScene::OnPreUnLoad(KXScene*) { AudioManager::Instance().PauseMusic(); }

}  // namespace lordward
