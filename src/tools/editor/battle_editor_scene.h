// The scene of an editor: an interface with the editor's window, and whatever that makes. It is reached from
// the command line (lordward --show EffectEditorPanel), without a player, or from the test scene, with one.
#pragma once

#include <set>
#include <string>

#include "ui/scenes/kx_scene.h"

namespace lordward {

class BattleEditorScene : public KXScene {
  public:
    explicit BattleEditorScene(std::string window)
        : KXScene("BattleEditorScene", KXSceneType::BattleEditorScene), window_(std::move(window)) {}

    // The program begins in the scene of this window, in place of the login.
    static inline std::string first;

    static void Open(const std::string& window);
    // Back to the game; where nobody plays, the program ends.
    static void Leave();
    // Whether somebody is in the game: then all tables are there.
    static bool HasPlayer();

    bool IsBattleScene() const override { return true; }
    void OnPostLoad(KXScene* lastScene) override;

    // The windows that have such a scene.
    static std::set<std::string>& Windows();

  private:
    std::string window_;
};

// In the .cpp file of an editor's window, in place of REGISTER_COMPONENT.
#define REGISTER_EDITOR(Type)                           \
    REGISTER_COMPONENT(Type);                           \
    [[maybe_unused]] static const bool isEditor##Type = \
        ::lordward::BattleEditorScene::Windows().insert(Type::PATH).second

}  // namespace lordward
