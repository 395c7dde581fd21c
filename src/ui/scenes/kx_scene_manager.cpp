/*
 * Moves the client from scene to scene and settles what becomes of the interface, touches and
 * music on the way. LoadScene notes the target in sceneToWait_, turns touches off and has
 * PreLoadScene treat the interface; a direct scene is then loaded by RunDirectLoad, the others
 * begin with the loading screen. LoadFinished completes a change by making the target current.
 * Routines that wait for a change look at isLoadingScene_ each frame, so they go on only after
 * LoadFinished has cleared it.
 */
#include "ui/scenes/kx_scene_manager.h"

#include "config/global_config.h"
#include "engine/core/guard.h"
#include "engine/core/scenes.h"
#include "engine/ui/touch.h"
#include "foundation/qz_debug.h"
#include "ui/announce.h"
#include "ui/audio/audio_manager.h"
#include "ui/hooks.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(KXSceneManager);

namespace {

void PlayMusicOf(const std::string& scene) {
    AudioManager::Instance().SetMusic(GlobalConfig::Instance().GetSceneMusic(scene));
}

}  // namespace

void KXSceneManager::OnCreate() {
    instance_ = this;
    // A placeholder, so the first direct load has an old scene whose hooks it can call.
    curScene_ = std::make_shared<KXScene>(SCENE_STARTUP, KXSceneType::KXSceneNone);
    // The routines that run on this component must live through the change of scene.
    Owner()->SurviveSceneLoads();
}

// LoadScene turns touches off for the whole client; a manager that ends during a load would leave
// them off.
void KXSceneManager::OnDestroy() { Touch::SetOn(true); }

bool KXSceneManager::IsBattleEditorBattleScene() const {
    return curScene_ && curScene_->GetSceneType() == KXSceneType::BattleEditorScene;
}

bool KXSceneManager::IsBackToMain() const {
    return curScene_ && curScene_->GetSceneBackUIState() != SceneBackUIState::removeManager;
}

void KXSceneManager::LoadScene(std::shared_ptr<KXScene> scene) {
    const auto endsInterface = [](const KXScene& change) {
        return change.GetSceneBackUIState() == SceneBackUIState::removeManager;
    };
    // Only a request that keeps the interface waits, and only for a load that ends it. If the main
    // screen is loading with removeManager and a battle asks for storeContent, the battle waits;
    // otherwise the new target replaces the old one at once.
    if (isLoadingScene_ && sceneToWait_ && endsInterface(*sceneToWait_) && !endsInterface(*scene)) {
        return (void)StartRoutine(LoadAfter(sceneToWait_, std::move(scene)));
    }
    sceneToWait_ = scene;
    isLoadingScene_ = true;
    // A tap on the scene that is being left would act on the next one.
    Touch::SetOn(false);
    PreLoadScene(*scene, !scene->IsLoadDirect());
    // The scene is moved away last, as the lines above still read it.
    if (scene->IsLoadDirect()) StartRoutine(RunDirectLoad(std::move(scene)));
}

// Waits for the scene that is being loaded, then loads the next one. So a battle that is asked for on the way
// to the main screen finds an interface to keep: that of the old scene has already ended.
Routine KXSceneManager::LoadAfter(std::shared_ptr<KXScene> first, std::shared_ptr<KXScene> scene) {
    while (isLoadingScene_) co_await NextFrame();
    // If another scene has arrived in place of the expected one, the waiting request is dropped.
    if (curScene_ == first) LoadScene(std::move(scene));
}

void KXSceneManager::PreLoadScene(const KXScene& scene, bool isLoad) {
    if (isLoad) Scenes::Load(SCENE_LOADING);
    // Before an interface exists there is nothing to keep or end.
    if (!UIManager::HasInstance()) return;

    UIManager& interface = UIManager::GetInstance();
    switch (scene.GetSceneBackUIState()) {
        case SceneBackUIState::removeManager:
            if (isLoad) StartRoutine(RunEndInterface(&interface));
            break;
        case SceneBackUIState::removeContent:
            // Without this the interface would end with the scene being left.
            interface.Owner()->SurviveSceneLoads();
            interface.CloseAllUI();
            interface.RemoveAllUI();
            break;
        case SceneBackUIState::storeContent:
            interface.Owner()->SurviveSceneLoads();
            interface.ChangeToBattleScene();
            break;
    }
}

// Scenes may have changed since this interface was made, so it doesn't end with the old scene.
Routine KXSceneManager::RunEndInterface(Ref<UIManager> interface) {
    while (Scenes::Current() != SCENE_LOADING) co_await NextFrame();
    // The interface may have ended during the wait, which the Ref shows.
    if (interface) interface->Owner()->Destroy();
}

Routine KXSceneManager::RunDirectLoad(std::shared_ptr<KXScene> scene) {
    // Keeps the old scene alive until its last hook has run. The order is OnPreUnLoad, OnPreLoad,
    // the load, OnPostUnLoad, OnPostLoad; curScene_ is still the old scene in all four unless a
    // hook changes it.
    std::shared_ptr<KXScene> last = curScene_;
    // Each hook is guarded, since a failure that stopped the routine would leave touches off and
    // isLoadingScene_ set.
    Guard("OnPreUnLoad", [&] { last->OnPreUnLoad(scene.get()); });
    Guard("OnPreLoad", [&] { scene->OnPreLoad(); });
    QZDebug::Log(scene->GetName());
    auto load = Scenes::Load(scene->GetName());
    while (!load->IsDone()) co_await NextFrame();
    Guard("OnPostUnLoad", [&] { last->OnPostUnLoad(); });
    Guard("OnPostLoad", [&] { scene->OnPostLoad(last.get()); });
    LoadFinished();
}

void KXSceneManager::LoadFinished() {
    isLoadingScene_ = false;
    curScene_ = sceneToWait_;
    Touch::SetOn(true);
    // Announced after the state is settled, so listeners find the new scene current and no load
    // running.
    Announce(SceneEvent::START_NEW_SCENE_1);
    Announce(SceneEvent::START_NEW_SCENE);
    PlayMusicOf(curScene_->GetName());
    Guard("onSceneLoaded", [&] { uiHooks.onSceneLoaded(curScene_->GetName()); });
}

void KXSceneManager::OpenInScene(Callback<void()> open) {
    // With no manager or no load under way, the function runs at once, within this call.
    if (!HasInstance() || !GetInstance().IsLoadingScene()) return open();
    GetInstance().StartRoutine(GetInstance().OpenAfterLoad(std::move(open)));
}

Routine KXSceneManager::OpenAfterLoad(Callback<void()> open) {
    while (isLoadingScene_) co_await NextFrame();
    // The request is dropped when the change ends in a scene of type LoadScene.
    if (curScene_->GetSceneType() != KXSceneType::LoadScene) open();
}

void KXSceneManager::RecoveryUIContext() {
    UIManager::GetInstance().RecoveryMainSceneUI();
    // No scene is loaded here, so LoadFinished doesn't choose the music.
    PlayMusicOf(SCENE_MAIN_SCENE);
}

void KXSceneManager::Logout() {
    // Started first, so touches are already off while the steps below clear the game.
    LoadScene(uiHooks.makeLoginScene());
    // A step that fails doesn't keep the others from running.
    Guard("clearTutorial", [] { uiHooks.clearTutorial(); });
    Guard("CloseAllUI", [] {
        if (UIManager::HasInstance()) UIManager::GetInstance().CloseAllUI();
    });
    Guard("clearGame", [] { uiHooks.clearGame(); });
}

void KXSceneManager::OnApplicationPause(bool isPaused) {
    QZDebug::Log(isPaused ? "[KXSceneManager] Enter Background"
                          : "[KXSceneManager] Recovery from Background");
    uiHooks.onApplicationPause(isPaused);
    onPause(isPaused);
}

}  // namespace lordward
