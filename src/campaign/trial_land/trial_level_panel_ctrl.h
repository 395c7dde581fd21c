#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class TrialStoryEntity;
class TrialStoryWaveEntity;

namespace lordward {

// A difficulty of one kind of battles: the player fights it or, once he has all stars, sweeps it.
class TrialLevelItemCtrl : public Component {
  public:
    Ref<Sprite> icon, battleBtn, sweepBtn;
    Ref<Label> title, openLab, starLab, battleLab;
    Ref<Grid> rewardGrid;
    FIELDS(Component, icon, battleBtn, sweepBtn, title, openLab, starLab, battleLab, rewardGrid)

    void Init(const TrialStoryWaveEntity& level);

    void OnCreate() override;

  private:
    bool CheckCanDo() const;
    int Stars() const;
    void OnBattle();
    void OnSweep();

    RowRef<TrialStoryWaveEntity> entity_;
};

// The difficulties of one kind of battles.
class TrialLevelPanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "TrialLevelPanel";

    Ref<Sprite> icon;
    Ref<Label> nameLab, descLab, countLab;
    Ref<Grid> grid;
    Ref<TrialLevelItemCtrl> preItem;
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, icon, nameLab, descLab, countLab, grid, preItem, closeBtn)

    static void Create(const TrialStoryEntity& kind);

    void OnCreate() override;

  private:
    void ShowData() override;

    RowRef<TrialStoryEntity> kind_;
};

}  // namespace lordward
