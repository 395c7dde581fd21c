// The rewards for all stars of a chapter. They are free for players who are in time.
#pragma once

#include "campaign/story/waves/story_cost_button.h"
#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class StoryChapterEntity;

namespace lordward {

class StoryLimitStartRewardCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "StoryLimitStartRewardPanel";

    Ref<Grid> grid;
    Ref<SceneObject> itemPre, closeBtn;
    FIELDS(UIComponent, grid, itemPre, closeBtn)

    // Shows all chapters of a difficulty; chapters whose reward was taken come last.
    static StoryLimitStartRewardCtrl* Create(int level);

    void OnCreate() override;
    void ShowData() override;
};

class StoryLimitStartRewardItem : public Component {
  public:
    Ref<Label> title, timeLab, closedLab;
    Ref<SceneObject> cell, getBtn, gotObj;
    Ref<StoryCostButton> supplyBtn;
    FIELDS(Component, title, timeLab, closedLab, cell, getBtn, gotObj, supplyBtn)

    void Init(const StoryChapterEntity& row);
    void RefreshBtnStatu();

  private:
    void OnGetReward();
    void GetReward();

    RowRef<StoryChapterEntity> config_;
};

}  // namespace lordward
