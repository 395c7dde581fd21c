// A scene that the client can be in. A feature with scenes of its own derives from this class. Its Init sets
// the scene's name and kind, and what becomes of the open panels; KXSceneManager::LoadScene then enters the
// scene.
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

// What happens to the interface when the scene is entered.
enum class SceneBackUIState {
    removeManager = 0,  // the interface ends, and the new scene brings its own
    removeContent = 1,  // the interface stays, without its panels
    storeContent = 2,   // the interface stays, and its panels are put away for a battle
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
    // Whether the scene is entered without the loading screen.
    virtual bool IsLoadDirect() const { return isLoadDirect_; }
    SceneBackUIState GetSceneBackUIState() const { return backState_; }
    void SetBackUIState(SceneBackUIState state) { backState_ = state; }

    // Called before and after a change of scene: the first two on the new scene, the others on the old one.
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
