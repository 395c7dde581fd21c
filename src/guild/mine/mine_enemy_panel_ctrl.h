#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "guild/mine/mine_info.h"
#include "social/players/player_head_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// An enemy who took a point from the player or robbed it, and the button that leads to the enemy's present
// point.
class MineEnemyItem : public Component {
  public:
    Ref<Sprite> kindIcon;
    Ref<Label> kindLab, nameLab, societyLab, swordLab, pointLab, timeLab, btnLab;
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<SceneObject> btn;
    FIELDS(Component, kindIcon, kindLab, nameLab, societyLab, swordLab, pointLab, timeLab, btnLab, headCtrl,
           btn)

    // `onFollow` is called when the player goes to the enemy's point.
    void Init(const MineOccupyInfo& enemy, SystemDelegate::VoidDelegate onFollow);

    void OnCreate() override;

  private:
    void OnBtn();
    void Leave();

    MineOccupyInfo enemy_;
    SystemDelegate::VoidDelegate del_;
};

class MineEnemyPanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "MineEnemyPanel";

    Ref<Grid> grid;
    Ref<MineEnemyItem> cell;
    Ref<SceneObject> closeBtn, noneObj;
    FIELDS(UIComponent, grid, cell, closeBtn, noneObj)

    static void Create(const std::vector<MineOccupyInfo>& enemies);

    void OnCreate() override;
    void ShowData() override;
};

}  // namespace lordward
