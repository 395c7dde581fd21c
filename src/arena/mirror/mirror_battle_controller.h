#pragma once

#include <cstdint>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class HeroEntity;

namespace lordward {

// A hero, or the hero's mirror image.
class MirrorBattleItem : public Component {
  public:
    Ref<Label> nameLab, levelLab, starLab, swordLab;
    Ref<Sprite> camp;
    Ref<SceneObject> modelPos;
    FIELDS(Component, nameLab, levelLab, starLab, swordLab, camp, modelPos)

    void SetInfo(const HeroEntity& hero, int level, int stars, std::int64_t power);
};

// One of the player's heroes and the mirror image that it fights in its next mission, side by side.
class MirrorBattleController : public UIComponent {
  public:
    static constexpr const char* PATH = "MirrorBattlePanel";

    Ref<MirrorBattleItem> me, enemy;
    Ref<Grid> rewardGrid;
    Ref<SceneObject> closeBtn, battleBtn;
    FIELDS(UIComponent, me, enemy, rewardGrid, closeBtn, battleBtn)

    // None for a hero without a next mission, and for one whom the player doesn't have.
    static MirrorBattleController* Create(const HeroEntity& hero, Callback<void()> onBattle);

    void OnCreate() override;
};

}  // namespace lordward
