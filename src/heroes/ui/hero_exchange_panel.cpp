/*
 * Opens the window on one of two pages and switches between them by two toggles, whose change
 * handlers call SetPage.
 */
#include "heroes/ui/hero_exchange_panel.h"

#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(HeroExchangePanel);
// Without a value the window opens at page 0, Decompose.
OPENS(HeroFragmentExchange, HeroExchangePanel, values.empty() ? 0 : values[0]);

// Any number other than Exchange selects the decompose page.
HeroExchangePanel* HeroExchangePanel::Create(int page) {
    auto* panel = UIComponent::Create<HeroExchangePanel>(PATH);
    (page == Exchange ? panel->exchangeTog : panel->decomposeTog)->SetValue(true);
    return panel;
}

void HeroExchangePanel::OnCreate() {
    UIRootComponent::OnCreate();
    // Only a toggle that is on picks its page, so one that goes off can't bring its own page back.
    decomposeTog->onChange.Add(Bind(this, [this](Toggle* tog) {
        if (tog->Value()) SetPage(Decompose);
    }));
    exchangeTog->onChange.Add(Bind(this, [this](Toggle* tog) {
        if (tog->Value()) SetPage(Exchange);
    }));
}

void HeroExchangePanel::SetPage(Page page) {
    decomposePage->Owner()->SetActive(page == Decompose);
    exchangePage->Owner()->SetActive(page == Exchange);
}

}  // namespace lordward
