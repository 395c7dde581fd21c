#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A button for one of the kit's ways to log in. It closes its panel; the kit reports how the login has ended.
class KitLoginWay : public Component {
  public:
    int kind = 0;  // a number of SdkType
    FIELDS(Component, kind)

    void OnCreate() override;

  private:
    void LogIn();
};

// Asks the player how he wants to log in. The template has a button for each way.
class KitLoginPanel : public UIComponent {
  public:
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, closeBtn)

    void OnCreate() override;
};

}  // namespace lordward
