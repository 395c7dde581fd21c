#pragma once

#include "ui/scenes/kx_scene.h"

namespace lordward {

struct PvpBattleInfo;

// The field of a battle between players. Its scheduler computes the battle and plays it.
class PvpBattleScene : public KXScene {
  public:
    static void Load(const PvpBattleInfo& battle);

    using KXScene::KXScene;
    bool IsBattleScene() const override { return true; }
    void OnPreLoad() override;
    void OnPostLoad(KXScene* lastScene) override;
};

}  // namespace lordward
