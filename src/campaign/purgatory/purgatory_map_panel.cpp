/*
 * Pairs the panel's places with the bosses by index, in chapter order; places without a boss are
 * hidden, and bosses beyond the last place are not shown.
 */
#include "campaign/purgatory/purgatory_map_panel.h"

#include "campaign/purgatory/purgatory_manager.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(PurgatoryMapPanel);
OPENS(Purgatory, PurgatoryMapPanel);

void PurgatoryMapPanel::ShowData() {
    const auto& rows = PurgatoryManager::Instance().GetPurgatoryList();
    for (std::size_t i = 0; i < bosses.size(); ++i) {
        bosses[i]->Owner()->SetActive(i < rows.size());
        if (i < rows.size()) bosses[i]->SetPurgatoryWaveInfo(*rows[i]);
    }
}

}  // namespace lordward
