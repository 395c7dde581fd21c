/*
 * Shows an opponent's teams side by side with one of them hidden, and closes when the peak game
 * enters a new stage.
 */
#include "arena/peak/ui_look_lineup.h"

#include "arena/peak/peak_game_manager.h"

namespace lordward {

REGISTER_COMPONENT(UILookLineup);

void UILookLineup::Create(const std::vector<int>& lineUp, const OpponentHeroes& heroes, int hideIndex) {
    auto* panel = UIComponent::Create<UILookLineup>(PATH);
    for (std::size_t team = 0; team < panel->mHeroList.size(); ++team) {
        TeamView& view = *panel->mHeroList[team];
        // A hideIndex that fits no team, such as -1, leaves all of them visible.
        int(team) == hideIndex ? view.Hide() : view.Show(int(team), lineUp, heroes);
    }
}

void UILookLineup::OnCreate() {
    UIComponent::OnCreate();
    BindClick(mClose, Bind<&UILookLineup::End>(this));
    PeakGameManager::Instance().onStage.Add(Bind<&UILookLineup::End>(this));
}

}  // namespace lordward
