/*
 * Fills a grid with one item per hero from HeroManager and keeps the item clicked last. OK sends
 * that hero's id to the server with End as the callback, or ends the panel at once when nothing
 * was chosen.
 */
#include "bosses/world/world_boss_help_hero_controller.h"

#include "heroes/hero_manager.h"
#include "net/ask.h"
#include "net/codes/bosses.h"

namespace lordward {

REGISTER_COMPONENT(WorldBossHelpHeroController);

void WorldBossHelpHeroController::OnCreate() {
    UIComponent::OnCreate();
    for (const HeroInfo* hero : HeroManager::Instance().GetHeroInfoList()) {
        HeroItemCtrl& item = HeroItemCtrl::Create(grid->Owner());
        item.Init(*hero, 1);
        item.SetBackFun(Bind<&WorldBossHelpHeroController::SelectBack>(this));
    }
    grid->Reposition();
    BindClick(okBtn, Bind<&WorldBossHelpHeroController::OnOk>(this));
    BindClick(closeBtn, Bind<&WorldBossHelpHeroController::End>(this));
}

// The old item is deselected before the new one is selected, so clicking the chosen item again
// leaves it selected.
void WorldBossHelpHeroController::SelectBack(HeroItemCtrl* item) {
    if (chosen_) chosen_->SetSelect(false);
    chosen_ = item;
    item->SetSelect(true);
}

void WorldBossHelpHeroController::OnOk() {
    if (!chosen_) return End();
    Ask(NetProtocol::WORLD_BOSS_HELP_HERO, {{"heroId", chosen_->mHeroId}},
        Bind<&WorldBossHelpHeroController::End>(this));
}

}  // namespace lordward
