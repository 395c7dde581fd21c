// The rewards for all stars of a chapter, free for those who are in time.
#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class StoryChapterEntity;

namespace lordward {

class JsonValue;

class StoryLimitStartRewardCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "StoryLimitStartRewardPanel";

    Ref<Grid> grid;
    Ref<SceneObject> itemPre, closeBtn;
    FIELDS(UIComponent, grid, itemPre, closeBtn)

    // All chapters of a difficulty; those whose reward was taken come last.
    static StoryLimitStartRewardCtrl* Create(int level);

    void OnCreate() override;
};

class StoryLimitStartRewardItem : public Component {
  public:
    Ref<Label> title, costNum, timeLab, closedLab;
    Ref<Sprite> costIcon;
    Ref<SceneObject> cell, getBtn, supplyBtn, gotObj;
    FIELDS(Component, title, costNum, timeLab, closedLab, costIcon, cell, getBtn, supplyBtn, gotObj)

    void Init(const StoryChapterEntity& row);

  private:
    void RefreshBtnStatu();
    void OnGetReward();
    void GetReward();
    void OnGetChapterRewardOver(const JsonValue& reply);

    const StoryChapterEntity* config_ = nullptr;
};

}  // namespace lordward
