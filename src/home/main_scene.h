#pragma once

#include <memory>

#include "ui/scenes/kx_scene.h"

namespace lordward {

// The scene in which the player is between battles. To lead him back to it, load a new one:
//
//     KXSceneManager::GetInstance().LoadScene(MainScene::Make());
class MainScene : public KXScene {
  public:
    static std::shared_ptr<KXScene> Make();

    void Init() override;
    void OnPostLoad(KXScene* lastScene) override;
};

}  // namespace lordward
