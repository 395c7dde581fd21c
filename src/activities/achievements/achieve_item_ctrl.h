#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"

class AchieveTaskEntity;

namespace lordward {

class AchieveCtrl;

// An achievement. A tap on a complete one takes its reward, wherever the player taps; on others, a tap on the
// reward tells what it is.
class AchieveItemCtrl : public Component {
  public:
    Ref<Sprite> ground;
    Ref<Label> nameLab, achieveVal, targetVal;
    Ref<Slider> bar;
    Ref<Grid> rewardPos;
    Ref<SceneObject> complete, AttainObj, unAttainObj;
    FIELDS(Component, ground, nameLab, achieveVal, targetVal, bar, rewardPos, complete, AttainObj,
           unAttainObj)

    void Init(const AchieveTaskEntity& task, AchieveCtrl* window);

    void OnCreate() override;

  private:
    void OnClickThis();

    RowRef<AchieveTaskEntity> task_;
    Ref<AchieveCtrl> window_;
};

}  // namespace lordward
