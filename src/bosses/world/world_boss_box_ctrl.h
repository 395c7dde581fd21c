#pragma once

#include "engine/ui/widgets.h"
#include "foundation/json_value.h"

namespace lordward {

// The box that the world boss leaves behind for a while: every player may open it a few times, and sees what
// others find.
class WorldBossBoxCtrl : public Component {
  public:
    Ref<Label> timeLab, countLab, logLab;
    Ref<SceneObject> openBtn, greyOpenBtn;
    Ref<Grid> logGrid;
    FIELDS(Component, timeLab, countLab, logLab, openBtn, greyOpenBtn, logGrid)

    // Called when the box has closed.
    Callback<void()> onOver;

    void ShowCount();

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override { CancelAllCalls(); }

  private:
    void Tick();
    void OnOpen();
    void OnOpened();
    void LoadLog();
    void ShowLog(const JsonValue& reply);
};

}  // namespace lordward
