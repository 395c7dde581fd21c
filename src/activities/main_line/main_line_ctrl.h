#pragma once

#include "activities/task_manager.h"
#include "engine/ui/widgets.h"
#include "ui/controls/weak_guide_point.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The main-line task on the main screen. A tap takes the task's reward, or leads to where the player can do
// the task.
class MainLineCtrl : public PanelPart {
  public:
    Ref<SceneObject> mainLineEffect, bg;
    Ref<Sprite> flagSp, ground;
    Ref<Label> titleLab, contentLab;
    FIELDS(PanelPart, mainLineEffect, bg, flagSp, ground, titleLab, contentLab)

    // None while there is no main screen.
    static MainLineCtrl* Instance() { return instance_.Get(); }

    // The hint that points at the first tasks. It stays hidden while the tutorial leads the player.
    void SetWeakGuide();
    void HideWeakGuideObj();

    void OnCreate() override;
    void ShowData() override;

  private:
    void ShowTask(const MainLineTaskEntity& row);
    void OnClick_Bg();

    static inline Ref<MainLineCtrl> instance_;

    Ref<WeakGuidePoint> guidePoint_;
    int taskId_ = 0;
    TaskState state_ = TaskState::None;
};

}  // namespace lordward
