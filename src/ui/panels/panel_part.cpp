/*
 * Asks the panel around a part for fresh data whenever the part is shown.
 */
#include "ui/panels/panel_part.h"

#include "ui/panels/ui_component.h"

namespace lordward {

void PanelPart::OnShow() {
    if (auto* panel = Owner()->GetAbove<UIComponent>()) panel->ShowDataSoon();
}

}  // namespace lordward
