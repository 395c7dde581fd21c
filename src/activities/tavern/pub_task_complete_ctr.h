#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class BarTaskEntity;

namespace lordward {

// The rewards of a task of the tavern, also the lord's experience.
class PubTaskCompleteCtr : public UIComponent {
  public:
    static constexpr const char* PATH = "PubTaskComplete";

    Ref<Grid> grid;
    Ref<Label> expLab, lordTitle, expValue;
    Ref<Slider> expSlider;
    Ref<Sprite> lord;
    Ref<SceneObject> confirmBtn;
    FIELDS(UIComponent, grid, expLab, lordTitle, expValue, expSlider, lord, confirmBtn)

    static void Create(const BarTaskEntity& task);

    void OnCreate() override;

  private:
    void ShowData() override;
};

}  // namespace lordward
