#pragma once

#include "campaign/mode_panel.h"
#include "campaign/purgatory/boss_view.h"
#include "campaign/story/waves/story_cost_button.h"

namespace lordward {

// A boss of the purgatory: what he pays, who does well against him, and the fight.
class PurgatoryPanelCtrl : public ModePanel {
  public:
    static constexpr const char* PATH = "PurgatoryPanel";

    Ref<BossView> view;
    Ref<Label> descLab, buffLab;
    Ref<Grid> fightRewardGrid, killRewardGrid, campGrid;
    Ref<Sprite> campIcon;
    Ref<SceneObject> closeBtn, fightObj, deadObj, buffObj;
    Ref<StoryCostButton> fightBtn, moreBtn;
    FIELDS(ModePanel, view, descLab, buffLab, fightRewardGrid, killRewardGrid, campGrid, campIcon, closeBtn,
           fightBtn, moreBtn, fightObj, deadObj, buffObj)

    static void Create(const PurgatoryMonsterEntity& boss);

    void OnCreate() override;

  private:
    void Refresh() override;
    void SetPurgatoryInfo(const PurgatoryMonsterEntity& boss);
    void OnFight();
    void OnMore();
    void FightMore(int ratio);

    const PurgatoryMonsterEntity* boss_ = nullptr;
};

}  // namespace lordward
