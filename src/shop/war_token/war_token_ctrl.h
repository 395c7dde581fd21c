/*
 * Holds a window with a row of tabs over a single page and the token types that link the two.
 */
#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "shop/war_token/war_token_main_ctrl.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// All war tokens, a tab for each.
class WarTokenCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "WarTokenPanel";

    Ref<TabStrip> tabs;
    Ref<WarTokenMainCtrl> page;
    FIELDS(UIComponent, tabs, page)

    void OnCreate() override;

  private:
    void OnLoaded();
    void ShowData() override;

    // One type for each tab, in the same order; empty until OnLoaded fills it.
    std::vector<int> types_;
};

}  // namespace lordward
