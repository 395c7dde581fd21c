#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The gift of one edition for every new player.
class FirstGiftController : public UIComponent {
  public:
    static constexpr const char* PATH = "FirstGiftPanel";

    Ref<SceneObject> closeBtn, getBtn;
    Ref<Grid> rewardGrid;
    FIELDS(UIComponent, closeBtn, getBtn, rewardGrid)

    void OnCreate() override;

  private:
    void OnGet();
    void OnGot();
};

}  // namespace lordward
