// The scene of an editor: an interface with the editor's window, and whatever that makes. It is reached from
// the command line (lordward --show EffectEditorPanel) or from the test scene, without a player.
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

    // The program begins in the scene of this window, in place of the login.
    static inline std::string first;

    // From the scene of another window, to which leaving this one leads back.
    static void Open(const std::string& window, const std::string& opener = "");
    // Back to where it was opened from; the program ends if that was the command line.
    static void Leave();
    // On to the game, which plays what the editors have saved. Who has no account yet comes to the login.
    static void EnterGame();
    // Whether somebody is in the game: then all tables are there.
    static bool HasPlayer();

    bool IsBattleScene() const override { return true; }
    void OnPostLoad(KXScene* lastScene) override;

    // The windows that have such a scene.
    static std::set<std::string>& Windows();

  private:
    std::string window_, opener_;
};

// In the .cpp file of an editor's window, in place of REGISTER_COMPONENT.
#define REGISTER_EDITOR(Type)                           \
    REGISTER_COMPONENT(Type);                           \
    [[maybe_unused]] static const bool isEditor##Type = \
        ::lordward::BattleEditorScene::Windows().insert(Type::PATH).second

}  // namespace lordward
