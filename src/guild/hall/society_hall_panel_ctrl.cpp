/*
 * Switches between the hall's pages by showing one and hiding the rest. A tab and its page share
 * an index, and page_ remembers the open one, so that ShowData can tell whether a lost duty
 * concerns it.
 */
#include "guild/hall/society_hall_panel_ctrl.h"

#include "config/language_tool.h"
#include "guild/society_manager.h"

namespace lordward {

REGISTER_COMPONENT(SocietyHallPanelCtrl);

namespace {
// Indices into tabs and pages; the captions in OnCreate must keep the same order. ShowData needs a
// fourth tab, and there are captions for no more than four.
constexpr std::size_t information = 0, management = 3;
}

void SocietyHallPanelCtrl::Create() {
    if (SocietyManager::Instance().GetInfo()) UIComponent::Create<SocietyHallPanelCtrl>(PATH);
}

void SocietyHallPanelCtrl::OnCreate() {
    GuildPanel::OnCreate();
    const char* const captions[] = {"information", "member", "log", "manage"};
    for (std::size_t page = 0; page < tabs.size(); ++page) {
        // The index is captured by value, as the loop's variable is gone when a tab is tapped.
        tabs[page]->Init(LanguageTool::GetText(captions[page]), Bind(this, [this, page] { ShowPage(page); }));
    }
    ShowPage(information);
}

void SocietyHallPanelCtrl::ShowPage(std::size_t page) {
    page_ = page;
    for (std::size_t i = 0; i < tabs.size(); ++i) {
        tabs[i]->SetIsSelect(i == page);
        pages[i]->SetActive(i == page);
    }
}

// A player who has lost his duty is led from the officers' page to another one.
void SocietyHallPanelCtrl::ShowData() {
    const SocietyManager& guild = SocietyManager::Instance();
    tabs[management]->Owner()->SetActive(guild.IsOfficer());
    tabs[management]->SetRed(guild.HasSocietyApply());
    if (!guild.IsOfficer() && page_ == management) ShowPage(information);
}

}  // namespace lordward
