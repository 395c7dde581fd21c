#pragma once

#include <memory>

#include "ui/scenes/kx_scene.h"

namespace lordward {

// Where the player is when he is in no battle. Whoever sends him back loads a new one:
//
//     KXSceneManager::GetInstance().LoadScene(MainScene::Make());
class MainScene : public KXScene {
  public:
    static std::shared_ptr<KXScene> Make();

    void Init() override;
    void OnPostLoad(KXScene* lastScene) override;
};

}  // namespace lordward
