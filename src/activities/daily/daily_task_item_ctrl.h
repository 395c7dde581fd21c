#pragma once

#include <vector>

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "ui/items/reward.h"

class DailyTaskEntity;

namespace lordward {

class JsonValue;

// A task of the day: its text, progress and reward, and a button that leads to the task or takes the reward.
class DailyTaskItemCtrl : public Component {
  public:
    Ref<Sprite> ground;
    Ref<Label> title, contentLab, targetVal, scoreVal;
    Ref<Slider> bar;
    Ref<SceneObject> scoreObj, operateBtn, goBtn, getedBtn;
    Ref<Grid> rewardGrid;
    FIELDS(Component, ground, title, contentLab, targetVal, scoreVal, bar, scoreObj, operateBtn, goBtn,
           getedBtn, rewardGrid)

    void SetData(const DailyTaskEntity& row);

    void OnCreate() override;

  private:
    void ShowState();
    void OnClick_Ope();
    static void OnFail(int taskId, const JsonValue& reply);

    RowRef<DailyTaskEntity> row_;
};

}  // namespace lordward
