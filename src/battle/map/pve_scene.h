#pragma once

#include <string>

#include "ui/scenes/kx_scene.h"

namespace lordward {

// The scene of a battle on some map: loads what the battle needs, and begins it when the map is there.
class PveScene : public KXScene {
  public:
    using KXScene::Init;
    void Init(const std::string& mapName) override;
    bool IsBattleScene() const override { return true; }
    void OnPreLoad() override;
    void OnPostLoad(KXScene* lastScene) override;
};

}  // namespace lordward
