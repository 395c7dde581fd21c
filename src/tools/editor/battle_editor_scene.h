// The scene of an editor: an interface with the editor's window, and the objects that the window makes. The
// scene is reached from the command line (lordward --show EffectEditorPanel) or from the test scene, without
// a player.
#pragma once

#include <set>
#include <string>

#include "ui/scenes/kx_scene.h"

namespace lordward {

class BattleEditorScene : public KXScene {
  public:
    explicit BattleEditorScene(std::string window, std::string opener = "")
        : KXScene("BattleEditorScene", KXSceneType::BattleEditorScene),
          window_(std::move(window)),
          opener_(std::move(opener)) {}

    // the window in whose scene the program begins, instead of the login
    static inline std::string first;

    // Opens the scene of a window. Leaving it leads back to the scene of `opener`, if there is one.
    static void Open(const std::string& window, const std::string& opener = "");
    // Leads back to the opener's scene; ends the program if the editor was opened from the command line.
    static void Leave();
    // Goes on to the game, which plays the saved changes. A designer without an account comes to the login.
    static void EnterGame();
    // Whether a player is logged in: then all tables are loaded.
    static bool HasPlayer();

    bool IsBattleScene() const override { return true; }
    void OnPostLoad(KXScene* lastScene) override;

    // The names of all windows with a scene of this kind.
    static std::set<std::string>& Windows();

  private:
    std::string window_, opener_;
};

// For the .cpp file of an editor's window, in place of REGISTER_COMPONENT.
#define REGISTER_EDITOR(Type)                           \
    REGISTER_COMPONENT(Type);                           \
    [[maybe_unused]] static const bool isEditor##Type = \
        ::lordward::BattleEditorScene::Windows().insert(Type::PATH).second

}  // namespace lordward
