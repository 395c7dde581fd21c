#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "foundation/json_value.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The payment of the stand-in kit. Whoever tries the game out chooses what the store does: it takes the money
// and says so, it takes the money and the client dies before it hears of it, or it refuses.
class StandInPayment : public UIComponent {
  public:
    static constexpr const char* PATH = "StandInPaymentPanel";

    Ref<Label> itemLab, priceLab;
    Ref<SceneObject> payBtn, silentBtn, refuseBtn;
    FIELDS(UIComponent, itemLab, priceLab, payBtn, silentBtn, refuseBtn)

    // With what the kit was given.
    static StandInPayment* Create(const std::string& payment);

    void OnCreate() override;

  private:
    JsonValue Receipt() const;
    void OnPay();
    void OnSilent();
    void OnRefuse();

    JsonValue payment_;
};

}  // namespace lordward
