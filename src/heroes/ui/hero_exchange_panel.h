/*
 * Declares a window that holds two pages and the toggle for each, with one page active at a time
 * after SetPage.
 */
#pragma once

#include "engine/ui/widgets.h"
#include "heroes/ui/hero_exchange_controller.h"
#include "heroes/ui/hero_fragment_decompose_ctr.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

// Turns fragments of heroes into tokens, and tokens into fragments of others.
class HeroExchangePanel : public UIRootComponent {
  public:
    static constexpr const char* PATH = "HeroExchangePanel";
    // Callers pass these numbers to Create as a plain int, so the values must keep their meaning.
    enum Page { Decompose = 0, Exchange = 1 };

    Ref<Toggle> decomposeTog, exchangeTog;
    Ref<HeroFragmentDecomposeCtr> decomposePage;
    Ref<HeroExchangeController> exchangePage;
    FIELDS(UIRootComponent, decomposeTog, exchangeTog, decomposePage, exchangePage)

    static HeroExchangePanel* Create(int page);

    void OnCreate() override;

  private:
    void SetPage(Page page);
};

}  // namespace lordward
