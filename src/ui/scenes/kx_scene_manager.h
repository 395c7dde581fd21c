// Changes scenes. Most changes go through the scene "Loading", whose LoadingSync shows the progress:
//
//     auto scene = std::make_shared<MainScene>();
//     scene->Init();
//     KXSceneManager::GetInstance().LoadScene(scene);
#pragma once

#include <memory>
#include <string>

#include "engine/core/callback.h"
#include "engine/core/component.h"
#include "engine/core/signal.h"
#include "ui/scenes/kx_scene.h"

namespace lordward {

class UIManager;

class KXSceneManager : public Component {
  public:
    static constexpr const char* SCENE_STARTUP = "StartupScene";
    static constexpr const char* SCENE_LOADING = "Loading";
    static constexpr const char* SCENE_LOAD_SCENE = "LoadScene";
    static constexpr const char* SCENE_MAIN_SCENE = "MainScene";

    // Raises an error when there is no manager.
    static KXSceneManager& GetInstance() { return *instance_; }
    static bool HasInstance() { return instance_ != nullptr; }

    // Loads a scene. Until it is there, the player can touch nothing.
    void LoadScene(std::shared_ptr<KXScene> scene);
    // Called when the new scene is there: makes it the current one and announces it.
    void LoadFinished();

    // Calls a function that opens a window which no tap has asked for, such as one about news of the server.
    // While a scene is being loaded there may be no interface: then the window opens once the scene stands,
    // but never over the login screen, as it was meant for the player who has left.
    static void OpenInScene(Callback<void()> open);

    // The current scene or, while another one is being loaded, that one.
    KXScene* GetCurrentScene() const { return isLoadingScene_ ? sceneToWait_.get() : curScene_.get(); }
    bool IsBattleScene() const { return GetCurrentScene() && GetCurrentScene()->IsBattleScene(); }
    bool IsBattleEditorBattleScene() const;
    // Whether the panels of the main screen are still there, behind the battle.
    bool IsBackToMain() const;

    bool IsLoadingScene() const { return isLoadingScene_; }
    void SetLoadingScene(bool isLoading) { isLoadingScene_ = isLoading; }
    const std::shared_ptr<KXScene>& GetLoadingScene() const { return curScene_; }
    void SetLoadingScene(std::shared_ptr<KXScene> scene) { curScene_ = std::move(scene); }
    const std::shared_ptr<KXScene>& GetWaitScene() const { return sceneToWait_; }
    void SetWaitScene(std::shared_ptr<KXScene> scene) { sceneToWait_ = std::move(scene); }

    // Brings the panels back that were put away for a battle.
    void RecoveryUIContext();
    // Goes back to the login scene and clears all data of the player's game.
    void Logout();

    // Called when the player has left the program for another one (true), or is back.
    void OnApplicationPause(bool isPaused);
    Signal<bool> onPause;

    void OnCreate() override;
    void OnDestroy() override;

  private:
    void PreLoadScene(const KXScene& scene, bool isLoad);
    Routine RunDirectLoad(std::shared_ptr<KXScene> scene);
    Routine LoadAfter(std::shared_ptr<KXScene> first, std::shared_ptr<KXScene> scene);
    Routine RunEndInterface(Ref<UIManager> interface);
    Routine OpenAfterLoad(Callback<void()> open);

    static inline Ref<KXSceneManager> instance_;

    std::shared_ptr<KXScene> curScene_;
    std::shared_ptr<KXScene> sceneToWait_;
    bool isLoadingScene_ = false;
};

}  // namespace lordward
