#include "ui/tips/light_tip_ctrl.h"

#include <algorithm>

#include "engine/ui/interface.h"

namespace lordward {

REGISTER_COMPONENT(LightTipCtrl);

LightTipCtrl* LightTipCtrl::Create(const std::string& text) {
    auto* tip = UIComponent::Create<LightTipCtrl>(GUI_PATH);
    Label& label = *tip->mTipContent;
    Rect screen = Interface::Area();
    label.SetText(text);
    label.SetOverflow(Overflow::Cut);
    label.SetWidth(std::min(label.Width(), screen.Width()));
    label.SetHeight(std::min(label.Height() + 200, screen.Height()));
    return tip;
}

void LightTipCtrl::OnStart() {
    UIComponent::OnStart();
    BindClick(closeBtn, Bind<&LightTipCtrl::End>(this));
}

}  // namespace lordward
