#pragma once

#include "ui/scenes/kx_scene.h"

namespace lordward {

// A map of the map editor that counts as a battle. The editor's own window needs no scene besides that of all
// editors.
class MapEditorBattleScene : public KXScene {
  public:
    using KXScene::Init;
    void Init(const std::string& name) override {
        KXScene::Init(name);
        type_ = KXSceneType::PveBattleScene;
    }
    bool IsBattleScene() const override { return true; }
};

}  // namespace lordward
