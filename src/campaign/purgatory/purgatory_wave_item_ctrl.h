#pragma once

#include "campaign/purgatory/boss_view.h"
#include "config/row_ref.h"

namespace lordward {

// A boss in the window of all bosses.
class PurgatoryWaveItemCtrl : public Component {
  public:
    Ref<BossView> view;
    Ref<SceneObject> lockObj;
    FIELDS(Component, view, lockObj)

    void SetPurgatoryWaveInfo(const PurgatoryMonsterEntity& boss);

    void OnCreate() override;

  private:
    void OnPurgatory();

    RowRef<PurgatoryMonsterEntity> boss_;
};

}  // namespace lordward
