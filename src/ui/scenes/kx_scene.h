// A scene that the client can be in. Each feature with scenes of its own derives from it, sets name, kind and
// what becomes of the open panels in its Init, and hands it to KXSceneManager::LoadScene.
#pragma once

#include <string>

namespace lordward {

enum class KXSceneType {
    KXSceneNone = 0,
    StartupScene = 1,
    Loading = 2,
    LoadScene = 3,
    MainScene = 4,
    PveBattleScene = 5,
    PvPBattleScene = 6,
    BattleEditorScene = 50,
};

// What becomes of the interface when the scene is entered.
enum class SceneBackUIState {
    removeManager = 0,  // it ends, and the new scene brings its own
    removeContent = 1,  // it stays, empty
    storeContent = 2,   // it stays, with its panels put away for a battle
};

class KXScene {
  public:
    KXScene() = default;
    KXScene(std::string name, KXSceneType type) : name_(std::move(name)), type_(type) {}
    virtual ~KXScene() = default;

    virtual void Init() {}
    virtual void Init(const std::string& name, bool isLoadDirect) {
        name_ = name;
        isLoadDirect_ = isLoadDirect;
    }
    virtual void Init(const std::string& name) { Init(name, false); }

    virtual std::string GetName() const { return name_; }
    virtual KXSceneType GetSceneType() const { return type_; }
    virtual bool IsBattleScene() const { return false; }
    // Without the loading screen.
    virtual bool IsLoadDirect() const { return isLoadDirect_; }
    SceneBackUIState GetSceneBackUIState() const { return backState_; }
    void SetBackUIState(SceneBackUIState state) { backState_ = state; }

    // Around a change, on the scene that comes and on the one that goes.
    virtual void OnPreLoad() {}
    virtual void OnPostLoad(KXScene* /*lastScene*/) {}
    virtual void OnPreUnLoad(KXScene* /*nextScene*/) {}
    virtual void OnPostUnLoad() {}

  protected:
    std::string name_;
    KXSceneType type_ = KXSceneType::KXSceneNone;

  private:
    bool isLoadDirect_ = false;
    SceneBackUIState backState_ = SceneBackUIState::removeManager;
};

}  // namespace lordward
