/*
 * Creates the LightTipPanel component, puts the given text in its label and returns it.
 */
#include "ui/tips/light_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(LightTipCtrl);

LightTipCtrl* LightTipCtrl::Create(const std::string& text) {
    auto* tip = UIComponent::Create<LightTipCtrl>("LightTipPanel");
    tip->mTipContent->SetText(text);
    return tip;
}

}  // namespace lordward
