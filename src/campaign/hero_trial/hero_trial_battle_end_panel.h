#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class JsonValue;

// The score of a hero trial, and the place that it has brought.
class HeroTrialBattleEndPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "HeroTrialBattleEndPanel";

    Ref<Label> scoreLab, oldRankLab, rankLab;
    Ref<Grid> rewardGrid, buttons;
    Ref<SceneObject> leaveBtn, goOnBtn;
    FIELDS(UIComponent, scoreLab, oldRankLab, rankLab, rewardGrid, buttons, leaveBtn, goOnBtn)

    static void Create(const JsonValue& reply);

    void OnCreate() override;

  private:
    void OnLeave();
    void OnGoOn();
};

}  // namespace lordward
