#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"

class PurgatoryMonsterEntity;

namespace lordward {

// A boss of the purgatory with his name, and his health or the time until he is back.
class BossView : public Component {
  public:
    Ref<SceneObject> modelPos, lifeObj, recoveryObj;
    Ref<Slider> lifeBar, recoveryBar;
    Ref<Label> nameLab, lifeLab, recoveryLab;
    FIELDS(Component, modelPos, lifeObj, recoveryObj, lifeBar, recoveryBar, nameLab, lifeLab, recoveryLab)

    // Hears of it when he is back.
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
