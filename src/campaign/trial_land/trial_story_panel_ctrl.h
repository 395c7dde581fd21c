#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class TrialStoryEntity;

namespace lordward {

// A kind of battles in the trial story, with its open days.
class TrialStoryItemCtrl : public Component {
  public:
    Ref<Label> title, timeLab, fightLab;
    Ref<Sprite> bg, icon;
    Ref<SceneObject> lockObj;
    FIELDS(Component, title, timeLab, fightLab, bg, icon, lockObj)

    void Init(const TrialStoryEntity& kind);

    void OnCreate() override;

  private:
    bool ShowState();
    void OnClick();

    RowRef<TrialStoryEntity> entity_;
};

// The kinds of battles in the trial story.
class TrialStoryPanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "TrialStoryPanel";

    Ref<Grid> grid;
    Ref<TrialStoryItemCtrl> preItem;
    FIELDS(UIComponent, grid, preItem)

  private:
    void ShowData() override;
};

}  // namespace lordward
