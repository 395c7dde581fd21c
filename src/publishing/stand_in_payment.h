#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "foundation/json_value.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The payment window of the simulated kit. Its buttons choose what the store does: it takes the money and
// reports it, it takes the money but the client dies before the report arrives, or it refuses.
class StandInPayment : public UIComponent {
  public:
    static constexpr const char* PATH = "StandInPaymentPanel";

    Ref<Label> itemLab, priceLab;
    Ref<SceneObject> payBtn, silentBtn, refuseBtn;
    FIELDS(UIComponent, itemLab, priceLab, payBtn, silentBtn, refuseBtn)

    // `payment` is the text that the kit got.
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
