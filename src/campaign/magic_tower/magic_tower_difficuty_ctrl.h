/*
 * Declares the panel in which a difficulty of a storey is chosen, and the entry that stands for
 * each one. Create is the way in, because SetInfo, which fills the panel through
 * MTDifficulty::Init, is private.
 */
#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

// Declared in the global namespace, where its definition is; inside lordward this would name
// another type.
class MagicTowerEntity;

namespace lordward {

// A difficulty of a storey, with its reward.
class MTDifficulty : public Component {
  public:
    Ref<Label> difficultyLab, rewardNum, buttonLab;
    Ref<Sprite> rewarIcon;
    Ref<SceneObject> button, emBattleBtn;
    std::vector<Ref<Sprite>> stars;
    FIELDS(Component, difficultyLab, rewardNum, buttonLab, rewarIcon, button, emBattleBtn, stars)

    void Init(const MagicTowerEntity& row, int number);
};

class MagicTowerDifficutyCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "MagicTowerDifficulty";

    Ref<Label> title, bossEff;
    Ref<SceneObject> closeBtn;
    // SetInfo hides the entries for which the storey has no row.
    std::vector<Ref<MTDifficulty>> difficulties;
    FIELDS(UIComponent, title, bossEff, closeBtn, difficulties)

    static void Create(int storey);

    void OnCreate() override;

  private:
    void SetInfo(int storey);
    void SendDifficulty(int storey, int level);
};

}  // namespace lordward
