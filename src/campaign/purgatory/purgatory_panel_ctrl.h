#pragma once

#include "campaign/purgatory/boss_view.h"
#include "campaign/story/waves/story_cost_button.h"
#include "config/row_ref.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A boss of the purgatory: its rewards, the heroes who do well against it, and the button to fight.
class PurgatoryPanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "PurgatoryPanel";

    Ref<BossView> view;
    Ref<Label> descLab, buffLab;
    Ref<Grid> fightRewardGrid, killRewardGrid, campGrid;
    Ref<Sprite> campIcon;
    Ref<SceneObject> closeBtn, fightObj, deadObj, buffObj;
    Ref<StoryCostButton> fightBtn, moreBtn;
    FIELDS(UIComponent, view, descLab, buffLab, fightRewardGrid, killRewardGrid, campGrid, campIcon, closeBtn,
           fightBtn, moreBtn, fightObj, deadObj, buffObj)

    static void Create(const PurgatoryMonsterEntity& boss);

    void OnCreate() override;

  private:
    void ShowData() override;
    void SetPurgatoryInfo(const PurgatoryMonsterEntity& boss);
    void OnFight();
    void OnMore();
    void FightMore(int ratio);

    RowRef<PurgatoryMonsterEntity> boss_;
};

}  // namespace lordward
