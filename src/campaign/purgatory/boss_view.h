#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"

class PurgatoryMonsterEntity;

namespace lordward {

// A boss of the purgatory with its name, and its health or the time until it is back.
class BossView : public Component {
  public:
    Ref<SceneObject> modelPos, lifeObj, recoveryObj;
    Ref<Slider> lifeBar, recoveryBar;
    Ref<Label> nameLab, lifeLab, recoveryLab;
    FIELDS(Component, modelPos, lifeObj, recoveryObj, lifeBar, recoveryBar, nameLab, lifeLab, recoveryLab)

    // `onBack` is called when the boss is back.
    void Init(const PurgatoryMonsterEntity& boss, Callback<void()> onBack = {});

  private:
    void ShowModel(int modelId);
    void ShowLife();
    void RefreshTime();

    RowRef<PurgatoryMonsterEntity> boss_;
    Callback<void()> onBack_;
    int modelId_ = -1;
};

}  // namespace lordward
